import { NotBuilt } from '@/shell/navigation/NotBuilt';

interface ProductInfoBoxProps {
  productCode: string;
}

export const ProductInfoBox = (_props: ProductInfoBoxProps) => <NotBuilt />;

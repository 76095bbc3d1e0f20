export { NotBuilt as AddProduct } from '@/shell/navigation/NotBuilt';

export { NotBuilt as OrderList } from '@/shell/navigation/NotBuilt';

export { NotBuilt as ProductSearch } from '@/shell/navigation/NotBuilt';

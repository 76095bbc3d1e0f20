export { NotBuilt as Cart } from '@/shell/navigation/NotBuilt';

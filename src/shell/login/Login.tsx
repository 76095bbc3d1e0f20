export { NotBuilt as Login } from '@/shell/navigation/NotBuilt';

export { NotBuilt as Customer } from '@/shell/navigation/NotBuilt';

export { PickerToCome as ReturnItemList } from './PickerToCome';

export { PickerToCome as BatchInfoList } from './PickerToCome';

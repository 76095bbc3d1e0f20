export { PickerToCome as SerialNoInfoList } from './PickerToCome';

export { PickerToCome as ProjectInfoList } from './PickerToCome';

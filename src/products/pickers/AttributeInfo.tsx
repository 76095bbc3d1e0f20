export { PickerToCome as AttributeInfo } from './PickerToCome';

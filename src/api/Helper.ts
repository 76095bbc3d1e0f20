/** Public members of `Helper`. */
export { bundleEventSearch } from '@/documents/bundles/bundleEventSearch';
export { generateSegmentText } from '@/documents/bundles/generateSegmentText';
export { createCartListObj } from '@/documents/lines/createCartListObj';
export { filterPriceTags } from '@/documents/prices/filterPriceTags';
export { newPriceHistoryObjToOld } from '@/documents/prices/priceHistoryRows';
export { currencyToWord, currencyToWordV2 } from '@/foundation/helper/amountInWords';
export {
  dateInRange,
  dummyDate,
  mDate,
  sqlDateToDate,
  toLocalDate,
  toLocalDateTime,
} from '@/foundation/helper/dates';
export {
  formatDayMonthYear,
  getDisplayDate,
  getFormattedDate,
  getFormattedDateTime,
} from '@/foundation/helper/dateTexts';
export * from '@/foundation/helper/deviceValues';
export { get_RM_discountedPrice, mergeDiscount } from '@/foundation/helper/discounts';
export { resetEditOrderFlag } from '@/foundation/helper/entryMode';
export * from '@/foundation/helper/geo';
export { convertHTMLtoTEXT, stripHTML } from '@/foundation/helper/html';
export * from '@/foundation/helper/ids';
export {
  calculate,
  calculateThreeDicount,
} from '@/foundation/helper/lineTotals';
export * from '@/foundation/helper/logging';
export {
  decimalIfExists,
  format_money,
  numberOnly,
  roundedSubtotal as cashify,
  roundFigure,
  trimCurrency,
  trimTrailingDecimal,
} from '@/foundation/helper/moneyTexts';
export { naturalSort } from '@/foundation/helper/naturalSort';
export { clearNoStockIcon } from '@/foundation/helper/noStockIcon';
export {
  isNumeric,
  numberFormat,
} from '@/foundation/helper/numbers';
export * from '@/foundation/helper/paths';
export * from '@/foundation/helper/permissions';
export * from '@/foundation/helper/records';
export { predicate_product } from '@/foundation/helper/search';
export { sortItemSelfOrder } from '@/foundation/helper/selfOrderSort';
export { baseSortOrOrderBy, categorySortOrOrderBy, strcmp } from '@/foundation/helper/sort';
export { excludeSst, sstCalc, sstCalcDef } from '@/foundation/helper/tax';
export {
  inCapitals as sp,
  joinedTexts as mergeString,
  removeOurLastChar,
  replaceInfinite,
  replaceSpecialChar,
  stripUnwantedString,
  ucfirst,
  withStraightQuotes as dquote,
} from '@/foundation/helper/text';
export { hasContent as OK, isObjEmpty } from '@/foundation/helper/values';
export { btoa, uriEncode, youtubeVideoId } from '@/foundation/helper/webAddresses';
export { getActionData, getPricePriorityAction } from '@/storage/access/arrangedPreferences';
export * from './alerts';
export * from './amounts';
export * from './appBar';
export * from './dates';
export * from './deviceValues';
export { documentFieldValidations } from './documentFieldValidations';
export * from './geo';
export * from './ids';
export * from './logging';
export * from './permissions';
export * from './records';
export * from './search';
export { stockTakeDocChooser } from './stockTakeDocChooser';
export * from './texts';

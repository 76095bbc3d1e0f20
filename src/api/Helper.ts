/** Public members of `Helper`. */
export { bundleEventSearch } from '@/documents/bundles/bundleEventSearch';
export { generateSegmentText } from '@/documents/bundles/generateSegmentText';
export { createCartListObj } from '@/documents/lines/createCartListObj';
export { filterPriceTags } from '@/documents/prices/filterPriceTags';
export { newPriceHistoryObjToOld } from '@/documents/prices/priceHistoryRows';
export { stockTakeDocChooser } from '@/documents/stockTake/stockTakeDocChooser';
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
  makeCalendar,
  msTOs,
} from '@/foundation/helper/dateTexts';
export * from '@/foundation/helper/deviceValues';
export { get_RM_discountedPrice, isDiscount, mergeDiscount } from '@/foundation/helper/discounts';
export { resetEditOrderFlag } from '@/foundation/helper/entryMode';
export * from '@/foundation/helper/geo';
export { convertHTMLtoTEXT, htmlSafe, makeBreakline, stripHTML } from '@/foundation/helper/html';
export * from '@/foundation/helper/ids';
export {
  baseCalculation,
  calculate,
  calculateThreeDicount,
  processMixDiscount,
} from '@/foundation/helper/lineTotals';
export * from '@/foundation/helper/logging';
export {
  cashify,
  dcr,
  dcrt,
  decimalIfExists,
  format_money,
  numberOnly,
  roundFigure,
  trimCurrency,
  trimTrailingDecimal,
} from '@/foundation/helper/moneyTexts';
export { naturalSort } from '@/foundation/helper/naturalSort';
export { clearNoStockIcon } from '@/foundation/helper/noStockIcon';
export {
  isNumeric,
  kFormatter,
  number_format,
  numberFormat,
  validateNumeric,
} from '@/foundation/helper/numbers';
export * from '@/foundation/helper/paths';
export * from '@/foundation/helper/permissions';
export { iOSPrintText, printableText } from '@/foundation/helper/printTexts';
export * from '@/foundation/helper/records';
export * from '@/foundation/helper/screen';
export {
  findAnyway,
  findUsingCreditnoteMethod,
  ifKeywordFoundInField,
  predicate_product,
} from '@/foundation/helper/search';
export { sortItemSelfOrder } from '@/foundation/helper/selfOrderSort';
export { alphaNumericIter, baseSortOrOrderBy, categorySortOrOrderBy, strcmp } from '@/foundation/helper/sort';
export { excludeSst, sstCalc, sstCalcDef } from '@/foundation/helper/tax';
export {
  byteTo,
  downloadedSize,
  dquote,
  getDefinitionBlock,
  getFirst,
  getIndexOfAlphabet,
  mergeString,
  notFirst,
  removeOurLastChar,
  replaceInfinite,
  replaceSpecialChar,
  sanitize,
  sp,
  stripUnwantedString,
  trim,
  ucfirst,
} from '@/foundation/helper/text';
export * from '@/foundation/helper/values';
export { atob, btoa, parseURL, uriEncode, youtubeVideoId } from '@/foundation/helper/webAddresses';
export { getActionData, getPricePriorityAction } from '@/storage/access/arrangedPreferences';
export { ReadContactPermission } from '@/storage/access/contactPermission';
export * from './alerts';
export * from './amounts';
export { documentFieldValidations } from './documentFieldValidations';

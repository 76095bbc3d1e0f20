/** Every function of `Helper`, for screens; other modules import the file they need. */
export { bundleEventSearch } from '@/documents/bundles/bundleEventSearch';
export { generateSegmentText } from '@/documents/bundles/generateSegmentText';
export { documentFieldValidations } from '@/documents/fields/documentFieldValidations';
export { createCartListObj } from '@/documents/lines/createCartListObj';
export { filterPriceTags } from '@/documents/prices/filterPriceTags';
export { newPriceHistoryObjToOld } from '@/documents/prices/priceHistoryRows';
export { stockTakeDocChooser } from '@/documents/stockTake/stockTakeDocChooser';
export { getActionData, getPricePriorityAction } from '@/storage/access/arrangedPreferences';
export { ReadContactPermission } from '@/storage/access/contactPermission';
export * from './alerts';
export { currencyToWord, currencyToWordV2 } from './amountInWords';
export { dateInRange, dummyDate, mDate, sqlDateToDate, toLocalDate, toLocalDateTime } from './dates';
export {
  formatDayMonthYear,
  getDisplayDate,
  getFormattedDate,
  getFormattedDateTime,
  makeCalendar,
  msTOs,
} from './dateTexts';
export * from './deviceValues';
export { get_RM_discountedPrice, isDiscount, mergeDiscount } from './discounts';
export { resetEditOrderFlag } from './entryMode';
export * from './geo';
export { convertHTMLtoTEXT, htmlSafe, makeBreakline, stripHTML } from './html';
export * from './ids';
export { baseCalculation, calculate, calculateThreeDicount, processMixDiscount } from './lineTotals';
export * from './logging';
export * from './moneyTexts';
export { naturalSort } from './naturalSort';
export { clearNoStockIcon } from './noStockIcon';
export { isNumeric, kFormatter, number_format, numberFormat, validateNumeric } from './numbers';
export * from './paths';
export * from './permissions';
export { iOSPrintText, printableText } from './printTexts';
export * from './records';
export * from './screen';
export {
  findAnyway,
  findUsingCreditnoteMethod,
  ifKeywordFoundInField,
  predicate_product,
} from './search';
export { sortItemSelfOrder } from './selfOrderSort';
export { alphaNumericIter, baseSortOrOrderBy, categorySortOrOrderBy, strcmp } from './sort';
export { excludeSst, sstCalc, sstCalcDef } from './tax';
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
} from './text';
export * from './values';
export { atob, btoa, parseURL, uriEncode, youtubeVideoId } from './webAddresses';

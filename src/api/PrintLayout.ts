/*
 * Collects entries for a printer and renders them as text of a fixed width. Lines can be added one
 * at a time and finished with `build`, after which `toStr` returns the text. The receipt getters
 * instead take the data from `printData`, let a layout function produce the entries, and build at
 * once. A template from the back office takes a separate path and needs no build.
 */
import { flags, isOn } from '@/foundation/state/flags';
import { officeText } from '@/output/officeText';
import { fittingWidth } from '@/output/printer/PrintLayout';
import { BLANK, columns, line, renderText, type TextEntry } from '@/output/printer/textEntries';
import { documentText, goldDocumentText } from '@/output/printer/textReceipts';
import {
  detailedSalesText,
  paymentText,
  salesItemText,
  simpleSalesText,
  stockText,
} from '@/output/printer/textReports';

type Alignment = TextEntry['align'];
/**
 * A layout function gets the data and a ready dashed line, so it needn't know the paper width.
 */
type Receipt<Data> = (data: Data, dash: TextEntry) => readonly TextEntry[];

/** Lays out plain text for paper with a fixed number of letters per line. */
export class PrintLayout {
  readonly spacing: number;
  private entries: TextEntry[] = [];
  private data: object | undefined;
  private template = '';
  private text = '';

  constructor(
    width?: number,
    readonly dash = '-',
    readonly asterisk = '*',
    readonly dots = '.',
  ) {
    this.spacing = fittingWidth(width);
  }

  /** Takes the data of a receipt. */
  printData(data: object | undefined): this {
    this.data = data;
    return this;
  }

  /** Takes a receipt that the back office laid out, in Base64. */
  printTemplate(base64: string): this {
    this.template = officeText(base64);
    return this;
  }

  /** Several columns are given as a list, with "space". */
  createLine(text: string | readonly string[], alignment: Alignment = 'left'): this {
    // A string becomes one aligned line. For a list, `alignment` has no effect.
    return this.add(typeof text === 'string' ? line(text, alignment) : columns(...text));
  }

  createLineDash(): this {
    return this.add(this.across(this.dash));
  }

  newLine(): this {
    return this.add(BLANK);
  }

  /**
   * The text is a snapshot: entries added later don't show in `toStr` until `build` runs again.
   */
  build(): this {
    this.text = renderText(this.entries, this.spacing);
    return this;
  }

  toStr(): string {
    return this.text;
  }

  /**
   * This is the list itself, so it grows with later lines, until a receipt getter puts a new list
   * in its place.
   */
  toArray(): readonly TextEntry[] {
    return this.entries;
  }

  length(): number {
    return this.entries.length;
  }

  getDocument(): string {
    return this.receipt(documentText);
  }

  getGoldDocument(): string {
    return this.receipt(goldDocumentText);
  }

  getPayment(): string {
    return this.receipt(paymentText);
  }

  /**
   * This layout needs a second rule, made of asterisks, so it is wrapped to fit the two parameters
   * of `Receipt`.
   */
  getSimpleSalesDocSummary(): string {
    const rule = this.across(this.asterisk);
    return this.receipt((data: Parameters<typeof simpleSalesText>[0], dash) =>
      simpleSalesText(data, dash, rule),
    );
  }

  getSalesDocSummary(): string {
    return this.receipt(detailedSalesText);
  }

  getSalesItemSummary(): string {
    return this.receipt(salesItemText);
  }

  getStockBalance(): string {
    return this.receipt(stockText);
  }

  getUDFTemplate(): string {
    return this.template.replaceAll('@dash', this.dash.repeat(this.spacing));
  }

  private across(letter: string): TextEntry {
    return line(letter.repeat(this.spacing));
  }

  private add(entry: TextEntry): this {
    this.entries.push(entry);
    return this;
  }

  /** "" without data. */
  private receipt<Data>(layOut: Receipt<Data>): string {
    if (!this.data) return '';
    const { total_tax, rounded_total } = this.data as Readonly<Record<string, unknown>>;
    const amount_due = isOn(flags.apr_has_tax) ? total_tax : rounded_total;
    // The data is spread last, so its own `fields` and `amount_due` win over the defaults, even if
    // they are undefined.
    const data = { fields: [], amount_due, ...this.data } as Data;
    // Replaces the lines added so far. The copy keeps later additions out of the list that the
    // layout function returned.
    this.entries = [...layOut(data, this.across(this.dash))];
    return this.build().toStr();
  }
}

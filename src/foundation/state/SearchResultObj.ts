import { ucfirst } from '../helper/text';

const lineOf = (text: unknown): string => ucfirst(String(text ?? '').trim());

/** A search result among promotional bundles, their segments and items. */
export class SearchResultObj<BundleEvent = unknown, Segment = unknown, Item = unknown> {
  readonly first: string;
  readonly second: string;
  readonly third: string;

  constructor(
    readonly data: BundleEvent,
    first: unknown,
    second: unknown,
    third: unknown,
    /** The search words. */
    readonly keyword: readonly string[],
    /** The line that contains the match. */
    readonly highlight: 1 | 2 | 3,
    readonly redirect_name: 'parent' | 'child' | 'subchild',
    /** The record that a tap opens. */
    readonly redirect_data: BundleEvent | Segment,
    readonly redirect_subdata?: Item,
  ) {
    this.first = lineOf(first);
    this.second = lineOf(second);
    this.third = lineOf(third);
  }
}

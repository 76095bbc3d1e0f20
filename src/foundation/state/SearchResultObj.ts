import { ucfirst } from '../helper/text';

const lineOf = (text: unknown): string => ucfirst(String(text ?? '').trim());

/** A row found by the search over promotional bundle events, their segments and items. */
export class SearchResultObj<BundleEvent = unknown, Segment = unknown, Item = unknown> {
  readonly first: string;
  readonly second: string;
  readonly third: string;

  constructor(
    readonly data: BundleEvent,
    first: unknown,
    second: unknown,
    third: unknown,
    /** The words of the search. */
    readonly keyword: readonly string[],
    /** The line that holds the match. */
    readonly highlight: 1 | 2 | 3,
    readonly redirect_name: 'parent' | 'child' | 'subchild',
    /** What a tap opens. */
    readonly redirect_data: BundleEvent | Segment,
    readonly redirect_subdata?: Item,
  ) {
    this.first = lineOf(first);
    this.second = lineOf(second);
    this.third = lineOf(third);
  }
}

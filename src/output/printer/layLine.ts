import { letterWidth, printableLetters } from './letters';
import type { Align, Run, Segment } from './markup';

/** Lays out the segments of a line for paper of a given width in a monospaced font. */

/** Chinese letters and those of double width take more than one column. */
interface Letter {
  readonly letter: string;
  readonly width: number;
  readonly run: Run;
}

const isDouble = ({ size }: Run): boolean => size === 'wide' || size === 'big';

const lettersOf = (runs: readonly Run[]): Letter[] =>
  runs.flatMap((run) =>
    printableLetters(run.text).map((letter) => ({
      letter,
      width: letterWidth(letter) * (isDouble(run) ? 2 : 1),
      run,
    })),
  );

const widthOf = (letters: readonly Letter[]): number => letters.reduce((sum, { width }) => sum + width, 0);

const trimmed = (letters: readonly Letter[]): readonly Letter[] => {
  const isInk = ({ letter }: Letter) => letter !== ' ';
  return letters.slice(Math.max(0, letters.findIndex(isInk)), letters.findLastIndex(isInk) + 1);
};

/** Breaks lines at blanks if there are any, and between Chinese letters. */
const wrapped = (letters: readonly Letter[], width: number): (readonly Letter[])[] => {
  const rows: (readonly Letter[])[] = [];
  let rest = letters;
  while (widthOf(rest) > width) {
    let end = 0;
    let used = 0;
    let breakAt = 0;
    for (const { letter, width: own } of rest) {
      if (letter === ' ' || letterWidth(letter) !== 1) breakAt = end;
      if (used + own > width) break;
      used += own;
      end += 1;
    }
    const cut = breakAt || Math.max(1, end);
    rows.push(rest.slice(0, cut));
    rest = trimmed(rest.slice(cut));
  }
  return rest.length > 0 || rows.length === 0 ? [...rows, rest] : rows;
};

interface Cell {
  readonly align: Align;
  readonly letters: readonly Letter[];
}

/** The start of each cell: its own column, or shifted a little to make room for a long neighbour. */
const places = (cells: readonly Cell[], width: number): number[] => {
  const starts = cells.map(({ align, letters }, place) => {
    const from = Math.round((place * width) / cells.length);
    const free = Math.round(((place + 1) * width) / cells.length) - from - widthOf(letters);
    return from + { left: 0, center: Math.floor(free / 2), right: free }[align];
  });
  const isEmpty = (place: number) => cells[place]?.letters.length === 0;
  let end = 0;
  starts.forEach((start, place) => {
    if (isEmpty(place)) return;
    starts[place] = Math.max(start, end);
    end = (starts[place] ?? 0) + widthOf(cells[place]?.letters ?? []) + 1;
  });
  let limit = width;
  for (let place = starts.length - 1; place >= 0; place -= 1) {
    if (isEmpty(place)) continue;
    const start = Math.min(starts[place] ?? 0, limit - widthOf(cells[place]?.letters ?? []));
    starts[place] = start;
    limit = start - 1;
  }
  return starts;
};

/** Joins adjacent letters of the same style. */
const runsOf = (letters: readonly Letter[]): Run[] => {
  const runs: { run: Run; text: string }[] = [];
  for (const { letter, run } of letters) {
    const last = runs.at(-1);
    if (last?.run === run) last.text += letter;
    else runs.push({ run, text: letter });
  }
  return runs.map(({ run, text }) => ({ ...run, text }));
};

const BLANK: Omit<Run, 'text'> = { bold: false, underline: false, inverse: false, size: 'normal' };

const rowOf = (cells: readonly Cell[], width: number): Run[] => {
  const starts = places(cells, width);
  let end = 0;
  return cells.flatMap(({ letters }, place) => {
    if (letters.length === 0) return [];
    const start = Math.max(end, starts[place] ?? 0);
    const blanks = start > end ? [{ ...BLANK, text: ' '.repeat(start - end) }] : [];
    end = start + widthOf(letters);
    return [...blanks, ...runsOf(letters)];
  });
};

const needOf = (cells: readonly Cell[]): number => {
  const full = cells.filter(({ letters }) => letters.length > 0);
  return full.reduce((sum, { letters }) => sum + widthOf(letters), Math.max(0, full.length - 1));
};

/** Distributes cells that don't fit side by side over several rows, each in its own column. */
const spread = (cells: readonly Cell[], width: number): Cell[][] => {
  const empty = cells.map(({ align }): Cell => ({ align, letters: [] }));
  const rows = [empty];
  cells.forEach(({ letters }, place) => {
    wrapped(letters, width).forEach((part, turn) => {
      const added = (row: readonly Cell[]) =>
        row.map((cell, other) => (other === place ? { ...cell, letters: part } : cell));
      const beside = added(rows.at(-1) ?? empty);
      if (turn === 0 && needOf(beside) <= width) rows[rows.length - 1] = beside;
      else rows.push(added(empty));
    });
  });
  return rows.filter((row) => needOf(row) > 0);
};

/**
 * The rows that a line takes. Its segments get equal columns and are aligned in them. A long segment uses its
 * neighbours' blanks; if it still doesn't fit, it continues in the next row.
 */
export const layLine = (segments: readonly Segment[], width: number): Run[][] => {
  const cells = segments.map(({ align, runs }): Cell => ({ align, letters: lettersOf(runs) }));
  if (needOf(cells) <= width) return [rowOf(cells, width)];
  const tight = cells.map(({ align, letters }): Cell => ({ align, letters: trimmed(letters) }));
  return spread(tight, width).map((row) => rowOf(row, width));
};

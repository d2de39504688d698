import type { ReactNode } from 'react';

/** Methods, since a row that is drawn only when it changes takes the columns of any table. */
export interface Column<Row> {
  readonly id: string;
  /** The key of its text. */
  readonly head: string;
  /** Characters that fit; the padding comes on top. */
  readonly width: number;
  /** Right-aligned, in the face of figures. The first column never is: it names the row. */
  readonly isFigure?: boolean;
  /** Rows without a value come last, whichever way the table is sorted. */
  sortBy?(row: Row): number | string | null;
  /** Keys of the texts that say how the table is sorted by it: "Newest first". */
  readonly sortTitles?: { readonly ascending: string; readonly descending: string };
  /** Texts come from `translate`. */
  cell(row: Row): ReactNode;
}

import type { ReactNode } from 'react';

/** Its functions are declared as methods, so that `ColumnRow` accepts the columns of any row type. */
export interface Column<Row> {
  readonly id: string;
  /** Translation key. */
  readonly head: string;
  /** In characters, without the padding. Without it, the column is as wide as its content. */
  readonly width?: number;
  /** Right-aligned, in the font for figures. The first column stays left-aligned, since it names the row. */
  readonly isFigure?: boolean;
  /** Buttons of the row. Its cells have the class `actions`, and only screen readers get its head. */
  readonly isActions?: boolean;
  /** Value to sort by. Rows without one come last in both directions. */
  sortBy?(row: Row): number | string | null;
  /** Translation keys that describe the current order: "Newest first". */
  readonly sortTitles?: { readonly ascending: string; readonly descending: string };
  /** Gets its texts from `translate`, since hooks can't be used here. */
  cell(row: Row): ReactNode;
}

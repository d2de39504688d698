import { inboxGroupSymbol, titleHead } from '#core/format/inboxTexts';
import type { InboxItem } from '#records/notifications';

/** Neighbouring notices of one kind, which are shown as one row. */
export interface InboxGroup {
  /** Id of the first notice. */
  readonly uid: string;
  /** The first notice, which is shown for all. */
  readonly rep: InboxItem;
  readonly ids: readonly string[];
  readonly count: number;
  readonly anyUnread: boolean;
  /** Symbols that the notices are about, without duplicates. */
  readonly symbols: readonly string[];
}

const keyOf = ({ category, title, body }: InboxItem) => `${category}|${titleHead(title)}|${titleHead(body)}`;

function groupOf(items: readonly [InboxItem, ...(readonly InboxItem[])]): InboxGroup {
  const [rep] = items;
  const symbols = new Set(items.map(inboxGroupSymbol).filter((symbol) => symbol !== null));
  return {
    uid: rep.id,
    rep,
    ids: items.map(({ id }) => id),
    count: items.length,
    anyUnread: items.some(({ read_at }) => !read_at),
    symbols: [...symbols],
  };
}

/**
 * Groups neighbouring notices of one kind. After a different notice a new group begins, so that the order of time
 * stays.
 */
export function groupInboxItems(items: readonly InboxItem[]): readonly InboxGroup[] {
  const runs: [InboxItem, ...InboxItem[]][] = [];
  for (const item of items) {
    const run = runs.at(-1);
    if (run && keyOf(run[0]) === keyOf(item)) run.push(item);
    else runs.push([item]);
  }
  return runs.map(groupOf);
}

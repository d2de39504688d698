import { createStore } from '#base/createStore';
import type { InboxCategory } from '#records/notifications';

interface InboxFilter {
  readonly filter: 'all' | 'unread';
  readonly catFilter: 'all' | InboxCategory;
}

interface InboxFilterState extends InboxFilter {
  setFilter(filter: InboxFilter['filter']): void;
  setCatFilter(catFilter: InboxFilter['catFilter']): void;
}

/** The filters of the inbox, which both bells share. */
export const inboxFilterStore = createStore<InboxFilterState>({ name: 'inboxFilter', perUser: true }, (set) => ({
  filter: 'all',
  catFilter: 'all',
  setFilter: (filter) => set({ filter }),
  setCatFilter: (catFilter) => set({ catFilter }),
}));

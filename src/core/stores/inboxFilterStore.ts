import { createStore } from '#base/createStore';
import type { InboxCategory } from '#records/notifications';

interface InboxFilter {
  readonly filter: 'all' | 'unread';
  readonly catFilter: 'all' | InboxCategory;
}

/** The filters of the inbox, which both bells share. */
export const inboxFilterStore = createStore<InboxFilter>({ name: 'inboxFilter', perUser: true }, () => ({
  filter: 'all',
  catFilter: 'all',
}));

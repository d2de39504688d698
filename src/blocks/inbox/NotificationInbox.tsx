/*
 * Shows the inbox with its filters, its grouped notices and a button to load more. The data, the
 * filters and the changes come from useInbox, while the state kept here is which row is open.
 * Items are grouped on each render and drawn by InboxRow, whose callbacks lead back to the inbox
 * or to another place in the application.
 */
import { useState } from 'react';
import { INBOX_CATEGORIES } from '#core/format/inboxLook';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { LongList } from '#ui/LongList';
import { ToggleChips } from '#ui/ToggleChips';
import { groupInboxItems } from './groupInboxItems';
import { InboxRow } from './InboxRow';
import { type InboxPlace, openInboxPlace } from './openInboxPlace';
import { useInbox } from './useInbox';
import './notificationInbox.css';

interface NotificationInboxProps {
  /** Called after the user was led to another place. */
  readonly onNavigate?: () => void;
}

/** Notices from the service about trades, bots, alerts and the account itself. */
export function NotificationInbox({ onNavigate }: NotificationInboxProps) {
  const t = useTranslate();
  const inbox = useInbox();
  // There is one category filter at a time, although the chips work with a list. The handler takes
  // the value that is not the current one: with "Bots" active, the values "Bots" and "Trading"
  // choose "Trading". If no other value is left, because the active chip was pressed, the filter
  // goes back to "all".
  const { request, items, unread, filter, catFilter } = inbox;
  // One id means that at most one row is open, and opening another closes it. The id is that of
  // the group's first notice, so the row appears closed once a newer notice takes the first place
  // in its group.
  const [openId, setOpenId] = useState<string | null>(null);
  const follow = (place: InboxPlace) => {
    openInboxPlace(place);
    onNavigate?.();
  };
  // Counts among the items at hand, not among all that the service may have. Zero becomes
  // undefined, so that the chip gets no number, just as before the items have arrived.
  const countOf = (category: string) => items?.filter((item) => item.category === category).length || undefined;

  return (
    <div className="notification-inbox">
      <div className="inbox-head">
        <h2>{t('notifInbox.heading')}</h2>
        <p>{t('notifInbox.subtitle')}</p>
        <div className="row">
          <Chips
            label={t('notifInbox.filterAria')}
            value={filter}
            onChange={inbox.choose}
            chips={[
              { value: 'all', label: t('notifInbox.filterAll') },
              { value: 'unread', label: t('notifInbox.filterUnread'), count: unread || undefined },
            ]}
          />
          <Button
            look="quiet"
            size="sm"
            className="end"
            disabled={unread === 0}
            title={unread === 0 ? t('notifInbox.allRead') : undefined}
            busy={inbox.isMarkingAll}
            onClick={inbox.markAllRead}
          >
            {t(inbox.isMarkingAll ? 'notifInbox.markingAll' : 'notifInbox.markAllRead')}
          </Button>
        </div>
        <ToggleChips
          label={t('notifInbox.filterAria')}
          values={[catFilter]}
          onChange={(values) => inbox.chooseCategory(values.find((value) => value !== catFilter) ?? 'all')}
          chips={INBOX_CATEGORIES.map(({ category }) => ({
            value: category,
            label: category,
            count: countOf(category),
          }))}
        />
      </div>
      <ListStates
        items={items && groupInboxItems(items)}
        request={request}
        loading={t('notifInbox.loading')}
        failed={t('notifInbox.loadError')}
        empty={<EmptyState title={t('notifInbox.empty')} />}
        expected={5}
      >
        {(groups) => (
          <LongList label={t('notifInbox.heading')} items={groups} keyOf={({ uid }) => uid} rowHeight={76}>
            {(group) => (
              <InboxRow
                group={group}
                isOpen={group.uid === openId}
                isLeaving={inbox.isLeaving(group)}
                onToggle={() => {
                  // Runs on closing as well as on opening.
                  inbox.markRead(group);
                  // Pressing the open row closes it.
                  setOpenId(group.uid === openId ? null : group.uid);
                }}
                onChart={(place) => {
                  // The chart button also works in a closed row, whose notices may still be
                  // unread. Following from the detail needs no such step, because opening the row
                  // has done it.
                  inbox.markRead(group);
                  follow(place);
                }}
                onFollow={follow}
                onDelete={() => inbox.remove(group)}
              />
            )}
          </LongList>
        )}
      </ListStates>
      {inbox.hasMore && (
        <Button look="quiet" className="more" busy={request.isFetching} onClick={inbox.loadMore}>
          {t(request.isFetching ? 'ui.loading' : 'notifInbox.loadMore')}
        </Button>
      )}
    </div>
  );
}

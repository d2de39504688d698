/*
 * Shows the full content of one notice and at most one way to follow it up. A notice whose meta
 * parses as a daily summary gets the structured view, and others get plain text. An external link
 * opens by itself, whereas a place inside the application is handed to onFollow.
 */
import { inboxActionTarget, inboxLink } from '#core/format/inboxTargets';
import { inboxDetail } from '#core/format/inboxTexts';
import { useTranslate } from '#i18n/useTranslate';
import type { InboxItem } from '#records/notifications';
import { Button } from '#ui/Button';
import { ExternalLink } from '#ui/ExternalLink';
import { DailySummaryView } from './DailySummaryView';
import { highlightPnl } from './highlightPnl';
import type { InboxPlace } from './openInboxPlace';
import { parseDailySummary } from './parseDailySummary';

/**
 * Labels for the button by target tab. They are looked up without a fallback, so a new target tab
 * needs an entry here.
 */
const GO_KEYS = {
  Journal: 'notifInbox.goJournal',
  Bots: 'notifInbox.goBots',
  Trade: 'notifInbox.goTrade',
  'API Keys': 'notifInbox.goApiKeys',
  Settings: 'notifInbox.goSettings',
} as const;

interface InboxDetailProps {
  readonly item: InboxItem;
  readonly onFollow: (place: InboxPlace) => void;
}

/** Everything that a notice says, with a button to follow it up. */
export function InboxDetail({ item, onFollow }: InboxDetailProps) {
  const t = useTranslate();
  const summary = parseDailySummary(item.meta);
  // A detail text wins over the body, and just the body gets its profits and losses highlighted.
  // If both are missing or the body is empty, no paragraph is drawn.
  const text = inboxDetail(item) ?? (item.body && highlightPnl(item.body));
  const link = inboxLink(item);
  // A link rules out the inner target, so that the two buttons do not appear together.
  const target = link ? null : inboxActionTarget(item);
  return (
    <div className="detail">
      {summary ? <DailySummaryView summary={summary} /> : text && <p className="detail-text">{text}</p>}
      {link && (
        <ExternalLink className="btn sm" href={link}>
          {t('notifInbox.openArticle')}
        </ExternalLink>
      )}
      {target && (
        <Button size="sm" onClick={() => onFollow(target)}>
          {[t(GO_KEYS[target.tab]), target.pair].filter(Boolean).join(' · ')}
        </Button>
      )}
    </div>
  );
}

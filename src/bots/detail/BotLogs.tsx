/*
 * Prints a bot's events as plain log text, one line per event, in the order in which they are
 * passed. Bot kinds differ just in the heading and the text for an empty log.
 */
import { timeOfDay } from '#core/format/timeZone';
import { useTranslate } from '#i18n/useTranslate';
import type { BotEvent } from '#records/bots';
import { EmptyState } from '#ui/EmptyState';
import { PanelHead } from '#ui/PanelHead';

/**
 * Details appear in this order, and other keys of an event are left out of the line.
 */
const SHOWN_DETAILS = ['side', 'price', 'qty', 'level_id', 'reason', 'trigger', 'equity_after'];

/** "[08:15:02] level_order_filled  side=BUY price=2.5" */
function logLine({ ts, event_type, detail }: BotEvent): string {
  // `ts` is in seconds while `Date` takes milliseconds. Times are in UTC, and a missing or zero
  // `ts` gives dashes of the same width.
  const time = ts ? timeOfDay(new Date(ts * 1000), { inUtc: true, withSeconds: true }) : '--:--:--';
  // The loose `== null` skips null and undefined but keeps zero and false, so a price of 0 still
  // prints as `price=0`.
  const facts = SHOWN_DETAILS.flatMap((key) => (detail?.[key] == null ? [] : `${key}=${detail[key]}`));
  return `[${time}] ${event_type}  ${facts.join(' ')}`;
}

interface BotLogsProps {
  readonly kind: 'grid' | 'dca';
  readonly events: readonly BotEvent[];
}

/** All events that the service has recorded for a bot. */
export function BotLogs({ kind, events }: BotLogsProps) {
  const t = useTranslate();
  const isGrid = kind === 'grid';
  return (
    <section>
      <PanelHead
        title={t(isGrid ? 'botDetail.logs.grid.title' : 'botDetail.logs.title')}
        end={<span className="mu n">{t('botDetail.logs.grid.eventsChip', { count: events.length })}</span>}
      />
      {events.length === 0 ? (
        <EmptyState title={t(isGrid ? 'botDetail.logs.grid.empty' : 'botDetail.logs.dca.placeholder')} />
      ) : (
        // The tab stop lets users scroll the log by keyboard.
        // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
        <pre className="scroll bot-logs" tabIndex={0}>
          {events.map(logLine).join('\n')}
        </pre>
      )}
    </section>
  );
}

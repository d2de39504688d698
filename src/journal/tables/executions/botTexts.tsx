/*
 * Puts bots and their closings into words or small elements, for the columns and the detail views
 * of executions. Reasons and directions are looked up in maps, and a value that its map lacks is
 * passed on instead of being hidden. Texts come from `translate` rather than from the hook, so
 * these functions can be called outside of components.
 */
import type { ReactNode } from 'react';
import { Ago } from '#blocks/clock/Ago';
import { formatDurationMinutes } from '#core/format/durations';
import { MISSING } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { BotUnit, JournalBot } from '#records/journal';
import { Source } from '#ui/Source';
import { isGridClose } from './BotExecution';
import { botHoldMinutes } from './botHoldMinutes';

/**
 * Ends of translation keys below 'journal.bots.'. Several reasons may share a text, as 'tp' and
 * 'tp_target' do.
 */
const REASONS: ReadonlyMap<string, string> = new Map([
  ['tp', 'reasonTp'],
  ['tp_target', 'reasonTp'],
  ['trailing', 'reasonTrailing'],
  ['cycle_timeout', 'reasonTimeout'],
  ['soft_sl', 'reasonSl'],
  ['sl', 'reasonSl'],
  ['manual', 'reasonManual'],
  ['terminate', 'reasonStop'],
  ['stop_close', 'reasonStop'],
  ['partial_tp', 'reasonPartialTp'],
  ['partial_soft_sl', 'reasonPartialSl'],
  ['partial_sl', 'reasonPartialSl'],
  ['partial_cycle_timeout', 'reasonPartialTimeout'],
  ['rcb_max_dd', 'reasonMaxDd'],
  ['rcb_daily_loss', 'reasonDailyLoss'],
  ['rcb_capital_cap', 'reasonCapCap'],
]);

/** Reason of a closing in words. Unknown reasons are shown as received. */
export function unitAction(unit: BotUnit): string {
  // Comes first, so a reason on a grid closing is ignored. A level of 0 is kept, because `??`
  // replaces only null and undefined.
  if (isGridClose(unit)) return translate('journal.bots.actionGridClose', { level: unit.level ?? MISSING });
  const text = REASONS.get(unit.reason ?? '');
  return text ? translate(`journal.bots.${text}`) : unit.reason || MISSING;
}

const DIRECTIONS: ReadonlyMap<string, string> = new Map([
  ['long', 'BUY'],
  ['buy', 'BUY'],
  ['short', 'SELL'],
  ['sell', 'SELL'],
  ['sideways', 'SIDEWAYS'],
  ['neutral', 'SIDEWAYS'],
  ['both', 'SIDEWAYS'],
]);

/** Label of a bot's direction. DCA bots without one buy. */
export function botDirectionLabel({ direction, kind }: JournalBot): string {
  // Lowercase for the lookup: 'Long' becomes 'long' and gives BUY. An unknown 'hedge' gives HEDGE,
  // and a grid bot without a direction gives `MISSING`.
  const way = (direction || (kind === 'dca' ? 'buy' : '')).toLowerCase();
  return DIRECTIONS.get(way) ?? (way.toUpperCase() || MISSING);
}

/**
 * Keyed by the labels that `DIRECTIONS` yields, not by the raw directions. Other labels are muted.
 */
const TONES: ReadonlyMap<string, string> = new Map([
  ['BUY', 'up'],
  ['SELL', 'dn'],
]);

export function botDirection(bot: JournalBot): ReactNode {
  const label = botDirectionLabel(bot);
  return <span className={`b ${TONES.get(label) ?? 'mu'}`}>{label}</span>;
}

export const botKind = ({ kind }: JournalBot): ReactNode => <Source of={kind} />;

/**
 * Deletion wins over whatever the status still says.
 */
export const botStatus = ({ deleted, status }: JournalBot): string =>
  deleted ? translate('journal.bots.deleted') : status || MISSING;

/** Keeps counting while the bot runs. */
export const botHold = (bot: JournalBot): ReactNode => (
  <Ago since={bot.created_at} write={() => formatDurationMinutes(botHoldMinutes(bot))} />
);

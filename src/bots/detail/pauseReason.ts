import { translateCode } from '#i18n/catalogue';
import type { BotEvent } from '#records/bots';

const PAUSES = new Set(['bot_stop', 'bot_pause']);

/** Reason for the bot's last pause or stop, as the service names it. Null if its events have none. */
export function pauseCode(events: readonly BotEvent[]): string | null {
  const last = events
    .filter(({ event_type }) => PAUSES.has(event_type))
    .reduce<BotEvent | null>((newest, event) => ((event.ts ?? 0) > (newest?.ts ?? -1) ? event : newest), null);
  const reason = last?.detail?.reason;
  return typeof reason === 'string' && reason ? reason : null;
}

/** The same as text. */
export function pauseReason(events: readonly BotEvent[]): string | null {
  const code = pauseCode(events);
  return code && translateCode(`botDetail.pauseReason.${code}`, code);
}

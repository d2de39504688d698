import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { Mark } from '#charting/Marks';
import type { BotEvent } from '#records/bots';

const EXITS = new Set(['dca_exit_fill', 'dca_exit_partial', 'position_closed']);

/** Arrows for the fills in a DCA bot's log, oldest first. Paler than other marks, because a ladder has many. */
export const dcaMarks = (events: readonly BotEvent[], direction: string): readonly Mark[] =>
  events
    .flatMap(({ event_type, ts, detail }): readonly Mark[] => {
      const isEntry = event_type === 'dca_buy_fill';
      const price = numberOrNull(isEntry ? detail?.price : EXITS.has(event_type) && detail?.exit_price);
      if (!ts || !isPositive(price)) return [];
      // A short bot opens with sells.
      const isSale = isEntry === (direction === 'short');
      return [{ time: ts, isAbove: isSale, shape: 'arrow', color: isSale ? '#ea394359' : '#16c78459' }];
    })
    .sort((one, other) => one.time - other.time);

import { useCallback, useState } from 'react';
import { BOT_STATE_KEYS } from '#core/format/botStates';
import type { Bot } from '#engines/bots/Bot';
import { type BotState, botStateOf } from '#engines/bots/botStateOf';
import type { ExchangeCapital } from '#engines/bots/capitalByExchange';
import { useTranslate } from '#i18n/useTranslate';
import type { Tone } from '#ui/tone';
import { useChipFilter } from '#ui/useChipFilter';

const ALL = 'all';

/** States to filter by. Those that no bot in the list has are hidden. */
const STATES: readonly { readonly value: BotState; readonly dot: Tone }[] = [
  { value: 'pending', dot: 'brand' },
  { value: 'active', dot: 'bull' },
  { value: 'armed', dot: 'warn' },
  { value: 'filter', dot: 'quiet' },
  { value: 'margin', dot: 'warn' },
  { value: 'paused', dot: 'quiet' },
];

/**
 * Filters a list of bots by pair and exchange (`search`, for `BotListHead`), and then by state. Call `hold` before an
 * action on a bot: it keeps its place until another chip is pressed, so that no other bot moves under the pointer.
 */
export function useBotFilter<Own extends Bot>(bots: readonly Own[], capital: readonly ExchangeCapital[] = []) {
  const t = useTranslate();
  const [pair, setPair] = useState('');
  const [chosen, setExchange] = useState(ALL);
  /** The chip under which each held bot stays, by the bot's id. */
  const [held, setHeld] = useState<ReadonlyMap<string, BotState | typeof ALL>>(new Map());
  const exchanges = [...new Set(bots.flatMap((bot) => (bot.exchange ? [bot.exchange.toLowerCase()] : [])))].sort();
  // The last bot on the chosen exchange may have gone, and with it the control to choose another.
  const exchange = exchanges.includes(chosen) ? chosen : ALL;
  const wanted = pair.trim().toLowerCase();
  const found = bots.filter(
    (bot) => (exchange === ALL || bot.exchange?.toLowerCase() === exchange) && bot.pair.toLowerCase().includes(wanted),
  );
  const { shown, filter } = useChipFilter<Own, BotState | typeof ALL>(
    found,
    [
      { value: ALL, label: t('dash.botFilter.all'), fits: () => true },
      ...STATES.map(({ value, dot }) => ({
        value,
        dot,
        label: t(BOT_STATE_KEYS[value]),
        fits: (bot: Own) => botStateOf(bot, capital) === value,
        keeps: ({ id }: Own) => held.get(id) === value,
      })),
    ],
    { first: ['pending', 'active'] },
  );
  const { value: current } = filter;
  const hold = useCallback(({ id }: Own) => setHeld((before) => new Map(before).set(id, current)), [current]);
  const onChange = (value: typeof current) => {
    setHeld(new Map());
    filter.onChange(value);
  };
  return {
    found,
    search: { pair, setPair, exchange, setExchange, exchanges: [ALL, ...exchanges] },
    shown,
    filter: { ...filter, onChange },
    hold,
  };
}

export type BotSearch = ReturnType<typeof useBotFilter>['search'];

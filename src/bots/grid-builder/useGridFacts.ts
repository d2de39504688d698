/*
 * Collects the service data for the plan of a grid bot in one object. The order matters: the
 * exchange is settled first, then the presets, and the range is requested only after the presets
 * have arrived or failed. Facts made by `factOf` are undefined while waiting and null after a
 * failure, so the plan can tell the two apart.
 */
import { useMemo } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import { useExchangeBalance } from '#bots/builder/useExchangeBalance';
import { useFirstKnown } from '#bots/builder/useFirstKnown';
import { botPresetsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { gridMinSpecQuery, gridPortfolioQuery, gridRangeQuery } from '#core/data/bots/builderQueries';
import { tickerQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { profileQuery } from '#core/data/profile';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Fact } from '#engines/bots/Fact';
import type { GridFacts } from '#engines/bots/GridFacts';
import type { GridChoices } from '#engines/bots/gridChoices';
import { firstCard, hasOwnRange } from '#engines/bots/gridForm';
import { gridPresetSettings } from '#engines/bots/gridPresetSettings';
import { MAIN_EXCHANGE } from '#records/exchanges';

interface Answered<Answer> {
  readonly data: Answer | undefined;
  readonly isError: boolean;
}

/**
 * Data goes before the error flag, so an answer that is already there stays in use even if a later
 * request fails.
 */
const factOf = <Answer>({ data, isError }: Answered<Answer>): Fact<Answer> => data ?? (isError ? null : undefined);

/** Service data that the plan of a grid bot depends on. Answers are cached by request, so a late one does no harm. */
export function useGridFacts(choices: GridChoices): GridFacts {
  const { source, pair, settings } = choices;
  const preferred = useLiveValue(preferredExchange) || MAIN_EXCHANGE;
  // Before the profile has loaded, `preferred` may still change.
  const hasProfile = useServiceQuery(profileQuery()).data !== undefined;
  // An exchange chosen in the form wins over the preferred one, and makes `isExchangeKnown` true
  // without waiting for the profile.
  const exchange = choices.exchange ?? preferred;

  const answered = useServiceQuery(botPresetsQuery());
  // Keeps the same array until a new answer comes, so that `presets` doesn't change with each
  // render.
  const templates = useMemo(() => answered.data?.grid.map(gridPresetSettings), [answered.data]);
  // Presets held in the choices take the place of the service's answer.
  const presets = choices.presets ?? factOf({ data: templates, isError: answered.isError });

  // The width of the range depends on the preset. Without waiting for it, the range would be loaded twice.
  const asksRange = presets !== undefined && !hasOwnRange(choices);
  // While the presets are undefined this works on an empty list, but no range is requested then.
  // After a failure `presets` is null, which counts as known, so the range is requested with what
  // `firstCard` gives for an empty list.
  const { atrMult } = firstCard(choices, presets ?? []);
  const range = useServiceQuery(gridRangeQuery(asksRange ? pair : null, settings.tf, exchange, atrMult));

  const ticker = useServiceQuery(tickerQuery(pair, exchange)).data;
  const price = positiveOrNull(ticker?.last_price);
  const bots = useServiceQuery(gridBotsQuery()).data?.items;
  // The entry in the loaded list goes before `source`, so `isPending` follows the status as the
  // list is refreshed. `source` serves until the list is there, or if the bot isn't in it.
  const edited = bots?.find(({ id }) => id === source?.id) ?? source;
  return {
    exchange,
    isExchangeKnown: choices.exchange !== undefined || hasProfile,
    presets,
    range: hasOwnRange(choices) ? null : factOf(range),
    least: factOf(useServiceQuery(gridMinSpecQuery(pair, exchange))),
    portfolio: useServiceQuery(gridPortfolioQuery(exchange)).data,
    price,
    firstPrice: useFirstKnown(price ?? undefined, `${exchange} ${pair}`),
    mmr: numberOrNull(ticker?.mmr) || undefined,
    ...useExchangeBalance(exchange),
    isPending: edited?.status === 'pending_activation',
  };
}

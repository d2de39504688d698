import { listBotPresets } from '#core/api/botControl';
import { getDcaActivitySummary, listDcaBots } from '#core/api/dcaBots';
import { listGridBots } from '#core/api/gridBots';
import { getPaperDcaHistory, listPaperDcaBots } from '#core/api/paperDcaBots';
import { withParts } from '#core/api/withParts';
import { serviceNow } from '#core/http/serviceClock';
import { defineQuery } from '#core/query/defineQuery';
import { toDcaBot } from '#engines/bots/DcaBot';
import { toGridBot } from '#engines/bots/GridBot';

/** The lists contain ages as text, which are only as fresh as the answer. */
const LIVE = { staleTime: 10_000, poll: 15_000 };

export const gridBotsQuery = () =>
  defineQuery({
    key: ['strategies', 'grid'],
    fetch: async (token) => {
      const { items } = await listGridBots(token);
      return { items: (items ?? []).map((bot) => toGridBot(bot, serviceNow())) };
    },
    ...LIVE,
  });

export const dcaBotsQuery = () =>
  defineQuery({
    key: ['strategies', 'dca'],
    fetch: async (token) => {
      const { items } = await listDcaBots(token);
      return { items: (items ?? []).map((bot) => toDcaBot(bot, serviceNow())) };
    },
    ...LIVE,
  });

export const paperDcaBotsQuery = () =>
  defineQuery({ key: ['strategies', 'dca-paper'], fetch: listPaperDcaBots, ...LIVE });

/** Counts by the days of the device, not by the time zone that the user has chosen. */
export function dcaActivityQuery() {
  const offset = -new Date().getTimezoneOffset();
  return defineQuery({
    key: ['strategies', 'dca', 'activity', offset],
    fetch: (token) => getDcaActivitySummary(token, offset),
    staleTime: 30_000,
    poll: 60_000,
  });
}

export const botPresetsQuery = () =>
  defineQuery({
    key: ['bots', 'presets'],
    fetch: (token) => withParts(listBotPresets(token), 'grid', 'dca'),
    staleTime: 5 * 60_000,
  });

/** All paper bots that have ever traded, including deleted ones. */
export const paperHistoryQuery = () => defineQuery({ key: ['dca-paper', 'history'], fetch: getPaperDcaHistory });

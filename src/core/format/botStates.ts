import type { BotState } from '#engines/bots/botStateOf';
import type { DcaBot } from '#engines/bots/DcaBot';
import { botKeepsBuying } from '#engines/bots/dcaSchedule';
import { isDcaSpent } from '#engines/bots/isDcaSpent';

/** Text keys for the states of bots. The same key with "Tip" appended has an explanation. */
export const BOT_STATE_KEYS: { readonly [State in BotState]: string } = {
  pending: 'dash.botState.pending',
  active: 'dash.botState.aktif',
  armed: 'dash.botState.armed',
  filter: 'dash.botState.filter',
  margin: 'dash.botState.margin',
  paused: 'dash.botState.jeda',
};

type HeldDeal = Pick<DcaBot, 'status'> & Parameters<typeof isDcaSpent>[0] & Parameters<typeof botKeepsBuying>[0];

/** Text key for an open deal without a next buy. */
export const heldDealKey = (bot: HeldDeal): string =>
  bot.status === 'running' && botKeepsBuying(bot) && isDcaSpent(bot) ? 'dcaList.row.spent' : 'dcaList.row.holding';

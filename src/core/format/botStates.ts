import type { BotState } from '#engines/bots/botStateOf';

/** What the states of bots are called. The same key with "Tip" behind it says more. */
export const BOT_STATE_KEYS: { readonly [State in BotState]: string } = {
  pending: 'dash.botState.pending',
  active: 'dash.botState.aktif',
  armed: 'dash.botState.armed',
  filter: 'dash.botState.filter',
  margin: 'dash.botState.margin',
  paused: 'dash.botState.jeda',
};

import type { BotState } from '#engines/bots/botStateOf';

/** Text keys for the states of bots. The same key with "Tip" appended has an explanation. */
export const BOT_STATE_KEYS: { readonly [State in BotState]: string } = {
  pending: 'dash.botState.pending',
  active: 'dash.botState.aktif',
  armed: 'dash.botState.armed',
  filter: 'dash.botState.filter',
  margin: 'dash.botState.margin',
  paused: 'dash.botState.jeda',
};

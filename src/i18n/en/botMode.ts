/**
 * Words the texts that tell which exchange account a bot trades on, pinned or not yet pinned. Keys
 * ending in _one and _other are singular and plural of one sentence: count 1 gives "1 bot keeps",
 * 3 gives "3 bots keep".
 */
export const botMode = {
  split: 'Bot account',
  shared: 'Main account',
  chipTip: 'This bot stays on: {{account}}. New bots on this exchange use another account.',
  pinnedBanner: 'This bot stays on: {{account}}. New bots on this exchange use: {{current}}.',
  runsOn: 'Trades on: {{account}}',
  notPinnedYet: 'Will trade on: {{current}}',
  switchNotice_one: '{{count}} bot keeps trading on its old account.',
  switchNotice_other: '{{count}} bots keep trading on their old account.',
  switchNoticeUnpinned_one: '{{count}} bot uses the new account.',
  switchNoticeUnpinned_other: '{{count}} bots use the new account.',
};

/** Account of an exchange on which bots trade. */
export const botMode = {
  split: 'Akun bot',
  shared: 'Akun utama',
  chipTip: 'Bot ini tetap di {{account}}. Bot baru di bursa ini memakai akun lain.',
  pinnedBanner: 'Bot ini tetap di {{account}}. Bot baru di bursa ini memakai {{current}}.',
  runsOn: 'Trading di {{account}}',
  notPinnedYet: 'Akan trading di {{current}}',
  switchNotice: '{{count}} bot tetap trading di akun lamanya.',
  switchNoticeUnpinned: '{{count}} bot memakai akun yang baru.',
};

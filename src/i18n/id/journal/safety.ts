/**
 * Indonesian labels for the account's protective rules, either `{{count}}` active or off, and for
 * a link to the bots.
 */
export const safety = {
  safety: {
    title: 'Aturan pengaman akun kamu: buka setelannya',
    label: 'Pengaman',
    active: '{{count}} aktif',
    off: 'mati',
    botsLink: 'Bot',
    botsTip: 'Buka bot kamu',
  },
};

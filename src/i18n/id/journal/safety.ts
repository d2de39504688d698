export const safety = {
  safety: {
    title: 'Aturan pengaman akun Anda: buka setelannya',
    label: 'Pengaman',
    active: '{{count}} aktif',
    off: 'mati',
    botsLink: 'Bot',
    botsTip: 'Buka bot Anda',
  },
};

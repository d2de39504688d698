/**
 * Three sections of a trading plan, ordered by time: before the first trade, the playbooks, and
 * after the last trade. A carried-over plan shows its original date.
 */
export const plan = {
  plan: {
    carryFrom: 'Direncanakan {{date}}',
    carryDismiss: 'Sembunyikan rencana ini',
    section1Title: 'Bersiap',
    section1Sub: 'sebelum trade pertama',
    section2Title: 'Kenali playbook-mu',
    section2Sub: 'apa yang kamu tradingkan, dan kapan',
    section3Title: 'Tinjau kembali',
    section3Sub: 'setelah trade terakhir',
  },
};

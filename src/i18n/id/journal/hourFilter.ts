/**
 * Filter chips by hour; results made by bots alone do not appear in the trade log.
 */
export const hourFilter = {
  hourFilter: {
    chip: 'Pukul {{hour}}:00',
    chipLog: 'Log trade: {{hour}}:00',
    clear: 'Hapus filter jam',
    botOnlyNote: 'Hasil jam ini hanya dari bot, jadi tidak ada di log trade.',
  },
};

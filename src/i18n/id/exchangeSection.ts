/**
 * Exchange key slots; {{label}} names what an empty slot lacks.
 */
export const exchangeSection = {
  passphraseChip: 'Passphrase',
  liveStatus: 'Live',
  emptySlot: 'Belum ada {{label}}',
  connectKeyCta: 'Hubungkan',
};

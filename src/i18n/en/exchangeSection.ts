/**
 * Labels an exchange's slot, connected or empty; label names what is to be connected.
 */
export const exchangeSection = {
  passphraseChip: 'Passphrase',
  liveStatus: 'Live',
  emptySlot: 'No {{label}} yet',
  connectKeyCta: 'Connect',
};

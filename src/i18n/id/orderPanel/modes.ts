/**
 * Indonesian hints for three ways to order: by market or limit, from a pasted signal, or at a
 * supply or demand zone.
 */
export const modes = {
  modesAria: 'Cara order',
  modeTradeHint: 'Order market atau limit, ukurannya kamu isi atau dihitung dari risiko',
  modeSignalHint: 'Tempel atau ketik sinyal trading',
  modeZonaHint: 'Pasang order di zona supply atau demand',
};

/**
 * English texts for cancelling orders, closing positions and placing orders. Where the outcome is
 * unknown, they ask the user to look first, because a second try could trade twice. The `reauth`
 * texts are phrases in lower case, not whole sentences. `orderGagalPrefix` ends with a space so
 * that a reason, or `orderGagalFallback`, can follow it: "ORDER FAILED. please try again."
 */
export const aksiUang = {
  orderDibatalkan: 'Order cancelled',
  orderKeburuDitembak: 'Cannot cancel: the bot executed this limit moments ago. Check your Positions.',
  orderBatalTidakPasti:
    'The bot could not confirm this order was cancelled. Check your open orders on the exchange, and cancel it there if it is still listed.',
  reauthBatalkanOrder: 'cancel order',
  gagalBatalkanOrder: 'Failed to cancel the order',
  posisiDiClose: 'Position closed',
  closeSedangDiproses:
    'The exchange is still processing this close, usually 10 to 15 seconds. Wait for it to finish and DO NOT close again.',
  closeGagal: 'CLOSE FAILED. Your position is STILL OPEN. Close it once more.',
  closeDitolak: 'CLOSE FAILED. Your position is STILL OPEN. {{reason}}',
  closeSuksesTelat: 'Position closed successfully. The exchange confirmation arrived late.',
  posisiSudahTidakAda: 'The position is already gone on the exchange. The list will refresh.',
  reauthAksiPosisi: 'this position action',
  reauthPasangOrder: 'placing an order',
  koneksiPutusSaatOrder:
    'The connection dropped while waiting for the order response. The order MAY still have gone through. Check Positions, Open orders and Pending signals before trying again.',
  orderGagalPrefix: 'ORDER FAILED. ',
  orderGagalFallback: 'please try again.',
};

/**
 * Explains why an order was refused and what to change. Placeholder names such as {{req_leverage}}
 * must match the error's parameters exactly. A Long at entry 100 with a stop at 105 gets the Long
 * direction text, since its stop belongs below entry; Short is the mirror case. The risk cap
 * covers the whole position: a risk of $150 on 3 units against a $100 cap allows 2. rcbBlock
 * reports a zero balance and leaves {{hint}} open for a sentence such as the rcbHint texts, which
 * name the account that must hold the USDT; rcbHintDefault names no exchange.
 */
export const orders = {
  orderNotOpen: 'Order ini sudah tidak menunggu: sudah terisi, dibatalkan, atau kedaluwarsa. Cek Posisi.',
  orderNotFound: 'Order ini sudah tidak ada.',
  slRequired: 'Stop loss wajib diisi.',
  lockdownCheckFailed: 'Status lockdown belum bisa dicek, jadi order tidak dikirim. Coba lagi sebentar lagi.',
  botLimitNeedsSlTp: 'Limit order yang dijaga bot butuh stop loss dan take profit.',
  botLimitInvalid: 'Limit order untuk bot tidak valid. Periksa harga, stop loss, dan take profit.',
  priceRequired: 'Harga wajib diisi.',
  slBelowZero: 'Stop loss jatuh di bawah nol. Dekatkan ke harga entry.',
  slComputeFailed: 'Stop loss tidak bisa dihitung. Isi harganya sendiri.',
  slDirectionInvalidLong: 'Stop loss {{sl}} harus di bawah entry {{entry}} untuk Long.',
  slDirectionInvalidShort: 'Stop loss {{sl}} harus di atas entry {{entry}} untuk Short.',
  safeLeverageExceeded:
    'Leverage {{req_leverage}}× melewati batas aman {{safe_max_leverage}}×. Turunkan leverage atau dekatkan stop loss.',
  riskCapExceeded:
    'Risiko seluruh posisi, ${{req_risk_usdt}}, melewati batas {{risk_pct}}% (${{cap_risk_usdt}}). Dekatkan stop loss, atau kecilkan order dari {{req_qty}} ke {{max_qty}}.',
  rcbBlock: 'Saldo di {{exchange}} masih 0. {{hint}}',
  /** Account of each exchange that has to hold the money. */
  rcbHintHtx: 'Di HTX, pindahkan USDT ke akun USDT-M Futures.',
  rcbHintBybit: 'Di Bybit, pindahkan USDT ke Unified Trading Account.',
  rcbHintBinance: 'Di Binance, pindahkan USDT ke wallet USDⓈ-M Futures.',
  rcbHintOkx: 'Di OKX, pindahkan USDT ke akun Trading.',
  rcbHintBitget: 'Di Bitget, pindahkan USDT ke akun USDT-M Futures.',
  rcbHintKucoin: 'Di KuCoin, pindahkan USDT ke akun Futures.',
  rcbHintGate: 'Di Gate, pindahkan USDT ke akun Futures.',
  rcbHintMexc: 'Di MEXC, pindahkan USDT ke akun Futures.',
  rcbHintBingx: 'Di BingX, pindahkan USDT ke akun Perpetual Futures.',
  rcbHintDefault: 'Pindahkan USDT ke akun futures di bursa itu.',
};

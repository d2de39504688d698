/** Why an order can not be sent yet. */
export const reasons = {
  valNoPrice: 'Harga pair ini sedang tidak ada, jadi order belum bisa dikirim.',
  valNoExchange: 'Exchange tujuan order kamu belum diketahui.',
  valPriceUnclear: 'Ada harga yang tidak jelas. Tulis seperti 65000 atau 0.5.',
  valSlAtrEmpty: 'Isi kelipatan ATR untuk stop loss.',
  valSlAtrMax: 'Kelipatan ATR maksimal 5.',
  valTpRrEmpty: 'Isi kelipatan R untuk take profit.',
  valNoSl: 'Isi stop loss dulu.',
  valSlDirLong: 'Untuk Long, stop loss harus di bawah entry.',
  valSlDirShort: 'Untuk Short, stop loss harus di atas entry.',
  valNoBalance: 'Saldo belum diketahui.',
  valQtyInvalid: 'Jumlah order harus angka di atas 0.',
  valLimitPriceRequired: 'Isi harga limit dulu.',
  qtyBelowMin: 'Ukuran di bawah minimum exchange.',
  qtyBelowMinNotional: 'Ukuran di bawah minimum exchange (${{notional}}).',
  marginExceedsBalance: 'Margin melebihi saldo. Kecilkan ukuran atau naikkan leverage.',
  lowRrWarn: 'Untung di target ini lebih kecil dari yang disarankan.',
};

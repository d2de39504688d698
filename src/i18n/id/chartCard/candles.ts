/**
 * Labels the candle chart and its loading, failed and empty states. Symbol, timeframe, price and
 * exchange arrive as placeholders, so a caller must supply the exact names.
 */
export const candles = {
  chartName: 'Chart {{pair}}, {{tf}}, harga terakhir {{price}}',
  chartKeys: 'Chart {{pair}}: geser ← →, zoom ↑ ↓',
  toastCandleLoadFailed: 'Candle {{sym}} {{tf}} gagal dimuat.',
  candlesFailed: 'Candle {{sym}} belum bisa dimuat',
  candlesLoading: 'Memuat candle {{sym}}',
  noCandles: 'Belum ada candle {{sym}} di {{exchange}}',
  noPair: 'Pilih pair untuk melihat chart-nya',
};

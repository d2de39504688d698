/** Direction, leverage, number of grids and capital. */
export const allocation = {
  directionLabel: 'Arah',
  infoDirection:
    'Long membeli dulu lalu menjual lebih tinggi. Short menjual dulu lalu membeli kembali lebih rendah. Neutral melakukan keduanya di sekitar harga sekarang.',
  directionLong: 'Long',
  directionNeutral: 'Neutral',
  directionShort: 'Short',
  neutralBinanceAccountNote: 'Grid neutral di Binance memerlukan hedge mode pada akun futures kamu.',

  leverageLabel: 'Leverage',
  infoLeverage: 'Memperbesar setiap order, dan setiap rugi, sebanyak ini. Kosongkan untuk tanpa leverage.',
  leverageNone: 'Tanpa',
  summaryBuyingPower: 'daya beli',
  leverageLiqReadout: '${{notional}} dengan margin ${{margin}}, likuidasi ≈ ${{liq}}',
  liqDropSuffix: ', {{drop}}% lebih rendah',
  liqScenarioEarly: 'Likuidasi datang setelah {{k}} dari {{n}} level terisi.',
  liqScenarioAll: 'Likuidasi baru datang setelah semua {{n}} level terisi.',
  liqSlFirst: 'Selama bot tidak dijeda, stop loss di ${{sl}} bekerja lebih dulu.',
  liqSlUnreachable: 'Stop loss di ${{sl}} tidak akan tercapai: likuidasi lebih dulu.',
  liqTrailingNote: 'Level trailing di bawah range belum dihitung.',
  leverageRiskWarn: 'Leverage {{lev}}× juga memperbesar rugi {{lev}} kali.',

  gridCountLabel: 'Jumlah grid',
  infoGridCount:
    'Jumlah jarak antar level harga. Selama belum diatur manual, jumlahnya mengikuti preset dan modal kamu.',
  gridUnit: 'grid',
  fewerLargerProfit: 'sedikit, untung lebih besar',
  spacingLabel: 'Jarak',
  perFillLabel: 'Per transaksi',
  spacingModeLabel: 'Pembagian jarak',
  spacingModeGeometric: 'Geometrik',
  spacingModeArithmetic: 'Aritmetik',

  capitalLabel: 'Modal',
  infoCapital: 'Margin yang dipakai bot ini, dibagi ke semua level.',
  perLevelLabel: 'per level',
  availableLabel: 'Tersedia',
  usesBalance: 'memakai {{pct}}%',
  pctOfBalanceTitle: '{{pct}}% dari saldo {{exchange}} yang tersedia',
  capitalNearBalance:
    'Modal ini {{pct}}% dari saldo {{exchange}}. Sisakan ruang untuk biaya dan pergerakan yang berlawanan.',
  belowMinAlloc: 'Di bawah minimum {{exchange}} untuk {{pair}}:',
  perLevelAmount: '${{amount}} per level',
  belowMinNotional: '(min notional ${{amount}})',
  belowMinQuantity: '· qty level atas {{qty}} (min {{least}})',
  belowMinAllocHint: 'Perlu modal {{amount}} untuk {{count}} grid.',
  belowMinUneven:
    'Pembagian ini menyisakan ${{amount}} untuk order terkecil, di bawah minimum {{exchange}}. Kurangi grid atau pengali, atau tambah modal.',
  presetReduced: 'preset {{preset}} → {{actual}} karena modal',
  minCapitalFor: 'Perlu modal minimal ${{amount}} untuk {{pair}}',
  autoBadge: 'AUTO',
};

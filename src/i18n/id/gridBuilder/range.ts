/** Head of the builder, pair, range and risk level. */
export const range = {
  newTitle: 'Grid bot baru',
  cloneTitle: 'Salin grid bot',
  cloneNote: 'Setelan disalin dari bot {{pair}}. Modal dan batas rugi harian mulai dari awal.',
  pairRangeHeading: 'Pair dan range',
  lowLabel: 'Bawah',
  highLabel: 'Atas',
  rangeBasisTitle: 'Dari mana range ini berasal',
  rangeBasisManual: 'Range diatur manual',
  rangeBasisAtr: 'Range dari ATR {{tf}} × {{k}}',
  applyTfBtn: 'Pakai {{tf}} untuk grid',
  applyTfTitle: 'Jadikan {{tf}} timeframe grid ini; range ikut menyesuaikan',
  gridLinesChip: '{{count}} grid',
  spacingChip: 'jarak {{text}} (~${{step}})',

  riskLevelLabel: 'Level risiko',
  infoRiskLevel:
    'Mengatur lebar range, jumlah grid, dan batas drawdown sekaligus. Konservatif: range lebar dan sedikit grid. Agresif: range sempit dan banyak grid.',
  riskConservative: 'Konservatif',
  riskBalanced: 'Seimbang',
  riskAggressive: 'Agresif',
  riskFigures: 'ATR×{{k}} · {{n}} grid',
  riskDrawdown: 'DD {{pct}}%',
};

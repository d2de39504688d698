/**
 * Period tabs, navigation and the basis phrases that say what span a figure covers.
 * portfolioBasisBadge marks figures counted since the start, and partialSince marks a record that
 * begins at {{date}}.
 */
export const period = {
  period: {
    plan: 'Rencana',
    daily: 'Harian',
    weekly: 'Mingguan',
    monthly: 'Bulanan',
    yearly: 'Tahunan',
    allTime: 'Semua waktu',
    prev: 'Sebelumnya',
    next: 'Berikutnya',
    allTimeLabel: 'Sejak awal',
    dailyBasis: 'dalam sehari',
    weeklyBasis: 'dalam seminggu',
    monthlyBasis: 'dalam sebulan',
    yearlyBasis: 'dalam setahun',
    portfolioBasisBadge: 'sejak awal',
    partialSince: 'dicatat sejak {{date}}',
  },
};

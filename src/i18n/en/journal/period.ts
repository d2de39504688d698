/**
 * Names the journal's periods in two forms: a title such as "Weekly" and a basis such as "in a
 * week" that follows a figure. partialSince tells when recording began later than the period.
 */
export const period = {
  period: {
    plan: 'Plan',
    daily: 'Daily',
    weekly: 'Weekly',
    monthly: 'Monthly',
    yearly: 'Yearly',
    allTime: 'All time',
    prev: 'Previous',
    next: 'Next',
    allTimeLabel: 'Since the start',
    dailyBasis: 'in a day',
    weeklyBasis: 'in a week',
    monthlyBasis: 'in a month',
    yearlyBasis: 'in a year',
    portfolioBasisBadge: 'since the start',
    partialSince: 'recorded since {{date}}',
  },
};

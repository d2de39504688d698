export const reasons = {
  sebab: {
    maxDd: 'Max drawdown',
    dailyLoss: 'Daily loss',
    softSl: 'Stop loss',
    lain: 'Another risk brake',
  },
};

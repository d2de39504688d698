/** Brakes that can stop a bot. */
export const reasons = {
  sebab: {
    maxDd: 'Max drawdown',
    dailyLoss: 'Rugi harian',
    softSl: 'Stop loss',
    liquidation: 'Likuidasi',
    lain: 'Rem risiko lain',
  },
};

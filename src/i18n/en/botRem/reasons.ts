/**
 * Labels the causes for which a risk brake stopped a bot; lain is the fallback for causes without
 * their own key.
 */
export const reasons = {
  sebab: {
    maxDd: 'Max drawdown',
    dailyLoss: 'Daily loss',
    softSl: 'Stop loss',
    liquidation: 'Liquidation',
    lain: 'Another risk brake',
  },
};

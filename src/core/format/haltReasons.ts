/** Which brake has halted a bot, by the `trigger` of its record; `botRem.sebab.lain` is there for all others. */
export const HALT_REASON_KEYS: ReadonlyMap<string, string> = new Map([
  ['max_dd', 'botRem.sebab.maxDd'],
  ['daily_loss', 'botRem.sebab.dailyLoss'],
  ['liquidation', 'botRem.sebab.liquidation'],
  ['soft_sl', 'botRem.sebab.softSl'],
]);

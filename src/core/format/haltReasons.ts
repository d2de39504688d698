/**
 * Text keys for the reason why a bot was halted, by the `trigger` of its record. All others use `botRem.sebab.lain`.
 */
export const HALT_REASON_KEYS: ReadonlyMap<string, string> = new Map([
  ['max_dd', 'botRem.sebab.maxDd'],
  ['daily_loss', 'botRem.sebab.dailyLoss'],
  ['liquidation', 'botRem.sebab.liquidation'],
  ['soft_sl', 'botRem.sebab.softSl'],
]);

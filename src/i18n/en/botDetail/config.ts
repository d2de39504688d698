/**
 * English texts for the settings of a bot, with labels for both kinds and values for grid and DCA
 * apart. The `$` before a placeholder is a plain dollar sign, since these are ordinary strings: an
 * `amount` of 12 gives "~$12 per grid". The leverage texts come in four forms, for buying or
 * selling and with or without a cap, and the uncapped ones leave out `{{notionalCap}}`. With
 * `count` 3, `dev` 1, `step` 1.5 and `vol` 2, `safetyOrderValue` reads "3 Avg · first deviation 1%
 * · step ×1.5 · martingale ×2".
 */
export const config = {
  config: {
    heading: 'Settings',
    editSettings: 'Edit settings',
    label: {
      strategy: 'Strategy',
      range: 'Range',
      spacing: 'Spacing',
      capital: 'Capital',
      entryTrigger: 'Entry trigger',
      leverage: 'Leverage',
      exchange: 'Exchange',
      circuitBreaker: 'Circuit breaker',
      direction: 'Direction',
      schedule: 'Schedule',
      cycleTimeout: 'Deal timeout',
      safetyOrder: 'Averaging orders',
      entryFilter: 'Entry filters',
      capitalLock: 'Capital lock',
    },
    grid: {
      dailyPct: 'Daily {{pct}}% of capital',
      strategyValue: '{{preset}} grid · {{count}} levels',
      spacingValue: '~${{amount}} per grid',
      entryArmed: 'waiting',
      leverageValue: '{{lev}}× · position ${{notional}} (margin ${{margin}})',
    },
    dca: {
      directionShort: 'Short. Sells first, buys back below. Gains when the price falls, loses when it rises.',
      scheduleValue: 'Every {{interval}} · {{amount}}',
      cycleTimeoutDefault: '±24h (default)',
      noCap: 'no limit',
      leverageValue:
        '{{lev}}× · buys ${{notionalBuy}} notional each (margin ${{marginBuy}}) · up to ${{notionalCap}} notional',
      leverageValueShort:
        '{{lev}}× · sells ${{notionalBuy}} notional each (margin ${{marginBuy}}) · up to ${{notionalCap}} notional',
      leverageUncapped: '{{lev}}× · buys ${{notionalBuy}} notional each (margin ${{marginBuy}})',
      leverageUncappedShort: '{{lev}}× · sells ${{notionalBuy}} notional each (margin ${{marginBuy}})',
      safetyOrderValue: '{{count}} Avg · first deviation {{dev}}% · step ×{{step}} · martingale ×{{vol}}',
      entryFilterOn: '{{n}} active',
      entryFilterNone: 'None (every candidate is taken)',
    },
  },
};

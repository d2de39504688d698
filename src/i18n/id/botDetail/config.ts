/**
 * Indonesian labels and values for the settings of grid and DCA bots. Leverage texts give both the
 * notional, the size of the trade, and the margin put up for it: at 5×, a notional of $100 takes a
 * margin of $20. The Short versions turn buying into selling, and the Uncapped ones leave out
 * {{notionalCap}}. Where a text has its own dollar sign the amount goes in bare, but {{amount}} in
 * scheduleValue has none and must bring its own. In safetyOrderValue, {{step}} and {{vol}} are
 * factors, not percentages.
 */
export const config = {
  config: {
    heading: 'Setelan',
    editSettings: 'Ubah setelan',
    label: {
      strategy: 'Strategi',
      range: 'Range',
      spacing: 'Jarak',
      capital: 'Modal',
      entryTrigger: 'Harga mulai',
      leverage: 'Leverage',
      exchange: 'Bursa',
      circuitBreaker: 'Circuit breaker',
      direction: 'Arah',
      schedule: 'Jadwal',
      cycleTimeout: 'Batas waktu deal',
      safetyOrder: 'Averaging order',
      entryFilter: 'Filter entry',
      capitalLock: 'Capital lock',
    },
    grid: {
      dailyPct: 'Daily {{pct}}% modal',
      strategyValue: '{{preset}} grid · {{count}} levels',
      spacingValue: '~${{amount}} per grid',
      entryArmed: 'menunggu',
      leverageValue: '{{lev}}× · posisi ${{notional}} (margin ${{margin}})',
    },
    dca: {
      directionShort: 'Short. Jual dulu, buy-back di bawah. Untung saat harga turun, rugi saat harga naik.',
      scheduleValue: 'Setiap {{interval}} · {{amount}}',
      cycleTimeoutDefault: '±24j (bawaan)',
      noCap: 'tanpa batas',
      leverageValue:
        '{{lev}}× · beli ${{notionalBuy}} notional per beli (margin ${{marginBuy}}) · belanja s/d ${{notionalCap}} notional',
      leverageValueShort:
        '{{lev}}× · jual ${{notionalBuy}} notional per entry (margin ${{marginBuy}}) · s/d ${{notionalCap}} notional',
      leverageUncapped: '{{lev}}× · beli ${{notionalBuy}} notional per beli (margin ${{marginBuy}})',
      leverageUncappedShort: '{{lev}}× · jual ${{notionalBuy}} notional per entry (margin ${{marginBuy}})',
      safetyOrderValue: '{{count}} Avg · deviasi awal {{dev}}% · step ×{{step}} · martingale ×{{vol}}',
      entryFilterOn: '{{n}} aktif',
      entryFilterNone: 'Tidak ada (entry tiap kandidat)',
    },
  },
};

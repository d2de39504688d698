/**
 * English texts for the risk, protection and filter status of a bot. The four `footNote` texts
 * stand for both breakers on, only the daily loss one, only the drawdown one, and none; their
 * `<b>` tags need RichText. Texts with `Short` are for bots that sell first, where a rising price
 * is the danger, so liquidation lies above the price and not below. The same EMA side therefore
 * reads differently: above the line is "with the trend" for a buyer, but "sell the rally" for a
 * seller. With `k` 2 and `n` 5, `liqPartialLevels` gives "after 2 of 5 levels".
 */
export const risk = {
  aside: {
    grid: {
      title: 'Busiest grid levels',
      empty: 'No fills yet.',
    },
    dca: {
      title: 'Filter status',
    },
  },
  risk: {
    title: 'Risk status',
    maxDdBreaker: 'Max drawdown breaker',
    dailyLossBreaker: 'Daily loss breaker',
    thresholdPct: 'threshold {{pct}}%',
    limitUsd: 'limit {{amount}}',
    allocationUsed: 'Allocation used',
    allocationUsedTip: 'This grid’s capital against its capital lock.',
    capitalUsed: 'Capital in use',
    freeMargin: 'Free margin',
    freeMarginTip:
      'What is still free on the account that this bot trades on. This includes what is set aside for bots and your reserve, which new orders can’t use.',
    freeMarginFree: 'available',
    globalCapital: 'Global capital',
    globalCapitalTip: 'What all grids on this exchange use together, against their limit.',
    liquidation: 'Liquidation',
    liqTip:
      'Where the bot would be liquidated if the price went on against it and filled its further orders. An estimate.',
    liqDistance: '{{dist}}% below the price',
    liqDistanceShort: '{{dist}}% above the price',
    liqPartialLevels: 'after {{k}} of {{n}} levels',
    liqBeforeAvg: 'before Avg {{k}} fills',
    footRunning: '● No breaker has tripped (RUNNING)',
    footPaused: '⏸ PAUSED. Perhaps by the daily loss breaker; see the System logs tab.',
    footStatus: 'State: {{status}}',
    lastActivity: 'Last activity',
    footNote:
      'The <b>Max DD breaker</b> and the <b>Daily loss breaker</b> are checked live on every tick. Details are in the System logs tab.',
    footNoteDaily:
      'The <b>Daily loss breaker</b> is checked live on every tick. The <b>Max DD breaker</b> of this bot is off.',
    footNoteDrawdown:
      'The <b>Max DD breaker</b> is checked live on every tick. The <b>Daily loss breaker</b> of this bot is off.',
    footNoteOff: 'The <b>Max DD breaker</b> and the <b>Daily loss breaker</b> of this bot are off.',
  },
  protect: {
    dca: {
      title: 'Position protection',
      armed:
        'Position protection: the max drawdown breaker of {{pct}}% is armed, and guards as soon as there is a position (DCA has no stop for each order; the breaker is its main safety).',
      body: "DCA has no stop for each order; the bot's breaker closes the position once it has lost {{pct}}% from its best point.",
      bodyShort:
        'A short DCA bot has no stop for each order; its breaker closes the position once it has lost {{pct}}% from its best point, that is when the price rises.',
      triggerLabel: 'Max DD trigger',
      estConservative: '(estimate, may come earlier)',
      distanceLabel: 'Distance from market without further averaging, at most',
      dailyLossLabel: 'Daily loss limit',
      dailyLossNote: '(pause until 00:00 UTC)',
    },
  },
  filterHealth: {
    on: 'ON',
    off: 'OFF',
    flt: {
      zone: 'S&D zone',
      wick: 'Confirming wick',
    },
    maPositionHintAbove: 'EMA: the bot buys while the price is ABOVE the line (with the trend)',
    maPositionHint: 'EMA: the bot buys while the price is BELOW the line (buy the dip)',
    maPositionHintAboveShort: 'EMA: the bot sells while the price is ABOVE the line (sell the rally)',
    maPositionHintShort: 'EMA: the bot sells while the price is BELOW the line (with the trend)',
    combine: 'Combine',
    combineOr: 'one must pass (OR)',
    combineAnd: 'all must pass (AND)',
    tf: 'Timeframe',
    none: 'No filter (every candidate is taken)',
    buys: 'Buys in this deal',
    buysShort: 'Sells in this deal',
    liveNote: 'Checked live on every tick. Results are in the System logs tab.',
  },
};

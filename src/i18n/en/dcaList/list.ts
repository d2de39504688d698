/**
 * Labels the DCA list and its totals. The two activeCount forms read alike in English, yet both
 * keys belong to the plural pair. Empty and filteredEmpty differ: the first means that no bot
 * exists, the second that a filter hides them. emptyDeploy contains b tags.
 */
export const list = {
  list: {
    title: 'DCA bots',
    activeCount_one: '{{count}} active',
    activeCount_other: '{{count}} active',
    newBot: 'New DCA bot',
    loading: 'Loading DCA bots…',
    loadError: 'Failed to load DCA bots.',
    emptyDeploy: 'No DCA bots yet. Press <b>New DCA bot</b> to deploy one.',
    filteredEmpty: 'No bot matches the filter. Clear the pair or exchange filter.',
  },
  summary: {
    aria: 'All DCA bots together',
    totalInvested: 'Capital invested',
    capitalDeployedPct: 'Share of equity',
    currentValue: 'Current value',
    realizedPnl: 'Realised PnL',
    unrealizedPnl: 'Unrealised PnL',
    totalBuys: 'Entries in open deals',
    buysWeekMonth: 'Entries, week / month',
  },
};

/**
 * Names the states of a bot, with an explanation under the same key plus Tip. A new state needs
 * both keys. armed, filter and margin are all forms of waiting and differ in what is waited for: a
 * trigger price, a signal, or free margin.
 */
export const botStates = {
  botFilter: {
    all: 'All',
  },
  botState: {
    pending: 'Needs activation',
    pendingTip: 'Not trading yet, activate it first',
    aktif: 'Active',
    aktifTip: 'Actively running — holding a position or ready to open one',
    armed: 'Awaiting entry',
    armedTip: 'Starts trading once the price reaches its trigger',
    filter: 'Awaiting filter',
    filterTip: 'Filter on, waiting for the signal to pass',
    margin: 'Margin full',
    marginTip: 'Cannot enter yet — account margin used by other bots',
    jeda: 'Paused',
    jedaTip: 'Bot paused',
  },
};

/**
 * Offers three things that work without an API key, then the connection of an exchange. Name and
 * description pair up as a key and the same key plus Desc. The subtitle says "three", so adding or
 * removing an offer means changing that word.
 */
export const tryFirst = {
  coba: {
    title: 'Try it first, connect later.',
    sub: 'These three work without an API key. Connect your exchange whenever you are ready.',
    nanti: 'Not now',
    replay: 'Replay practice',
    replayDesc: 'Trade the past with practice money: press ▶ above the chart.',
    kalk: 'Free calculators',
    kalkDesc: 'Do the sums before you open a position.',
    alert: 'Price alerts',
    alertDesc: 'Get an alert when a price reaches your target.',
    kunci: 'Connect an exchange',
    kunciDesc: 'With your own API key, without permission to withdraw.',
  },
};

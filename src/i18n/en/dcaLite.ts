/**
 * Explains the short DCA form: capital, repetition, pause between deals and the summary before
 * deployment. A dollar sign before a placeholder is plain text, so max 500 gives "at most $500";
 * these strings must stay in ordinary quotes, since backticks would turn it into an interpolation.
 * The summary assumes a price that never turns.
 */
export const dcaLite = {
  modal: 'Capital',
  modalInfo:
    'The most that the first order and every averaging order cost together. It can be less, because quantities are rounded down.',
  modalMaxNote: 'at most ${{max}}',
  belowMin:
    'The first order would be ${{base}}, below the exchange’s minimum of ${{min}}. It takes a capital of ${{need}}, or more leverage.',
  cycle: 'Repeat',
  cycleInfo: 'Begins the next deal when one has ended. Otherwise the bot waits for you after its first deal.',
  cycleOn: 'Repeats',
  cycleOff: 'One deal',
  interval: 'Pause between deals',
  intervalInfo: 'Waits before the next deal, and does not begin it at once.',
  intervalOn: 'With a pause',
  intervalOff: 'At once',
  intervalSlider: 'Pause',
  confirmSummary: 'Summary',
  confirmAvg: 'Average with all orders filled',
  confirmWorstCase: 'Worst case',
  beforeAvg: 'before averaging order {{n}}',
  confirmNoSl:
    'No stop loss closes a losing deal. Without another brake it runs until you end it, or until it is liquidated.',
  slNote: 'Stop loss and liquidation are those of a price that runs against the bot without a turn.',
  deploy: 'Deploy DCA bot',
};

/**
 * Checklist before trading: its steps, and notes on why they can't be ticked, either on another
 * day or when the list failed to load. {{ratio}} goes in without a percent sign, which the text
 * adds.
 */
export const pretrading = {
  pretrading: {
    title: 'Before you trade',
    collapse: 'Hide',
    expand: 'Show',
    itemMood: 'Mood and focus are fine',
    itemNews: 'News calendar read',
    itemCapital: 'Risk for today set',
    itemRiskReset: 'Position limit reset',
    itemBias: 'Trend on 4h and 1d checked',
    itemSetup: 'Playbooks read again',
    itemYesterday: 'Yesterday’s journal read',
    readOnly: 'Can only be ticked on the day itself',
    loadError: 'This list could not be loaded, so nothing can be ticked yet.',
    footToday: '{{ratio}}% done. Tick a step only when you really did it.',
    footSnapshot: 'As it was on {{date}}.',
  },
};

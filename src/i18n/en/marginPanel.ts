/**
 * Texts that split an account's margin into what is free, what the exchange holds and what is set
 * aside. The part set aside is not in use, but kept for orders that running bots may still place
 * and for the reserve from the settings.
 */
export const marginPanel = {
  title: 'Margin',
  walletBot: 'Bot account',
  walletMain: 'Main account',
  free: 'Free',
  exchangeHeld: 'Held by the exchange',
  exchangeHeldTip: 'Margin of open positions and orders, as the exchange reports it.',
  botReserved: 'Set aside',
  botReservedTip:
    'Not in use, but kept for orders that running bots may still place, and as the reserve in your settings.',
  equity: 'Equity',
  freeTip: 'Everything on this account, in use or free.',
  committed: 'Claimed by bots',
  committedTip: 'What all bots on this account may use together, against its balance.',
  noMargin: '{{n}} without margin',
  noMarginTip: 'Bots that hold no margin just now.',
};

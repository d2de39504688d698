/** Why an order can not be sent yet. */
export const reasons = {
  valNoPrice: 'This pair has no price right now, so nothing can be sent.',
  valNoExchange: 'It is not known yet which exchange your orders go to.',
  valPriceUnclear: 'A price is unclear. Write it like 65000 or 0.5.',
  valSlAtrEmpty: 'Enter how many ATRs away the stop loss is.',
  valSlAtrMax: 'The stop loss is at most 5 ATRs away.',
  valTpRrEmpty: 'Enter how many R the take profit is.',
  valNoSl: 'Set a stop loss first.',
  valSlDirLong: 'For a long, the stop loss must be below the entry.',
  valSlDirShort: 'For a short, the stop loss must be above the entry.',
  valNoBalance: 'Your balance is not known yet.',
  valQtyInvalid: 'The quantity must be a number above 0.',
  valLimitPriceRequired: 'Enter a limit price first.',
  qtyBelowMin: "The size is below the exchange's minimum.",
  qtyBelowMinNotional: "The size is below the exchange's minimum (${{notional}}).",
  marginExceedsBalance: 'The margin is above your balance. Reduce the size or raise the leverage.',
  lowRrWarn: 'This target gains less than recommended.',
};

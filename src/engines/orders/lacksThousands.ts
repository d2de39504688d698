/**
 * "65.000" is read as 65, but means sixty-five thousand to many who type it. No stop, target or entry is a hundred times
 * below the market.
 */
export const lacksThousands = (price: number, market: number): boolean => price < market / 100;

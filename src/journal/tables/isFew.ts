/** Too few trades to conclude anything from them. */
export const isFew = (trades: number): boolean => trades < 5;

/** Too few trades to draw a conclusion. */
export const isFew = (trades: number): boolean => trades < 5;

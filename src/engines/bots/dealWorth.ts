/** Money that closing a deal with this margin would leave; null while its unrealised result is unknown. */
export const dealWorth = (capital: number, unrealized: number | null): number | null =>
  unrealized === null ? null : capital + unrealized;

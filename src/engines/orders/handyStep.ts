/**
 * About a thousandth of a price or size, as a round number: what an arrow key adds. A whole unit more would make a limit
 * of 0.07 one of 1.07.
 */
export const handyStep = (size: number): number => (size > 0 ? 10 ** Math.floor(Math.log10(size / 1000)) : 1);

/** The numbers from 0 to below `count`: to draw the same thing several times. */
export const upTo = (count: number): readonly number[] => [...Array(count).keys()];

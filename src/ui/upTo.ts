/** The numbers from 0 to `count` - 1, for rendering something several times. */
export const upTo = (count: number): readonly number[] => [...Array(count).keys()];

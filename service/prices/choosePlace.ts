import type { Random } from './random';

const MOST = 8;
const places = new Float64Array(MOST);
const sums = new Float64Array(MOST);

/**
 * Draws a whole number from a distribution of which only the weights are known. `placeFor` gets a few evenly spread
 * numbers between 0 and 1 and proposes a place for each. One of them is chosen, with a probability in proportion to its
 * weight.
 */
export function choosePlace(
  tries: number,
  random: Random,
  placeFor: (luck: number) => number,
  weigh: (place: number, luck: number) => number,
): number {
  const shift = random();
  let sum = 0;
  for (let i = 0; i < tries; i++) {
    const luck = (i + shift) / tries;
    const place = Math.round(placeFor(luck));
    sum += Math.max(weigh(place, luck), 0);
    places[i] = place;
    sums[i] = sum;
  }
  const drawn = random() * sum;
  let chosen = 0;
  while (chosen < tries - 1 && drawn >= (sums[chosen] ?? 0)) chosen += 1;
  return places[chosen] ?? 0;
}

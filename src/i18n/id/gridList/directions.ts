/**
 * Upper-case direction tags; the builder has its own mixed-case versions of these keys.
 */
export const directions = {
  directionShort: 'SHORT',
  directionNeutral: 'NEUTRAL',
};

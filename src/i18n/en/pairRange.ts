/**
 * Hints on the ways to set a price range: typing, the risk level or dragging.
 */
export const pairRange = {
  intro: 'Type the bounds, or let the risk level set them.',
  drag: 'You can also drag the two outer lines.',
};

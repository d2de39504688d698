export const pairRange = {
  intro: 'Drag the two outer lines, type the bounds, or let the risk level set them.',
};

export const pairRange = {
  intro: 'Type the bounds, let the risk level set them, or drag the two outer lines with a mouse.',
};

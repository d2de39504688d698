export const pairRange = {
  intro: 'Ketik batasnya, biarkan level risiko yang mengaturnya, atau geser dua garis terluar dengan mouse.',
};

export const pairRange = {
  intro: 'Geser dua garis terluar, ketik batasnya, atau biarkan level risiko yang mengaturnya.',
};

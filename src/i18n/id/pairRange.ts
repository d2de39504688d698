/**
 * Indonesian hints for setting a price range by typing, by risk level or by dragging its outer
 * lines.
 */
export const pairRange = {
  intro: 'Ketik batasnya, atau biarkan level risiko yang mengaturnya.',
  drag: 'Dua garis terluar juga bisa digeser.',
};

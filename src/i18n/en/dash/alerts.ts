/**
 * Names the alert kinds and the side of a price on which they fire; dirAny reads as "around"
 * because neither side is required.
 */
export const alerts = {
  alertTabAll: 'All',
  alertTabPrice: 'Price',
  alertTabZone: 'Zone',
  alertTabNews: 'News',
  alertTabProximity: 'Proximity',
  dirAbove: 'above',
  dirBelow: 'below',
  dirAny: 'around',
  inBand: 'In band',
};

/**
 * Labels alert tabs and ages. The same keys and texts stand in dash/ages and dash/alerts, so
 * change the wording in both places.
 */
export const dash = {
  alertTabAll: 'All',
  alertTabPrice: 'Price',
  alertTabZone: 'Zone',
  alertTabNews: 'News',
  alertTabProximity: 'Proximity',
  agoSec: '{{n}}s ago',
  agoMin: '{{n}}m ago',
  agoHour: '{{n}}h ago',
  agoDay: '{{n}}d ago',
};

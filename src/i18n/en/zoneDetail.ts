/**
 * Texts for one supply or demand zone: its figures, a short narrative, and the two things to do
 * with it, watch it or take it into the order panel. A broadcast zone has a narrative of its own.
 * distanceAway is for a price outside the zone, such as “↑ 1.2%”, and inside for one within it.
 * errorLoad means that loading failed, zoneDataUnavailable that the zone has left the chart.
 */
export const zoneDetail = {
  detected: 'Zone found',
  closeEsc: 'Close (Esc)',
  loading: 'Loading the zone…',
  errorLoad: 'The zone could not be loaded.',
  retry: 'Try again',
  zoneDataUnavailable: 'This zone is no longer on the chart.',

  tfLabel: 'TF {{tf}}',
  broadcast: 'Broadcast',
  dirDemand: 'Demand: buyers are expected here',
  dirSupply: 'Supply: sellers are expected here',
  metaZone: 'Zone',
  metaNow: 'Price now',
  metaDistance: 'Distance',
  metaScore: 'Score',
  inside: 'Inside the zone',
  distanceAway: '{{arrow}} {{pct}}%',

  narrativeBroadcast: 'All traders were told of this zone. Wait for a reaction inside it before you enter.',
  narrativeDefault: 'The price once left this zone in a hurry. Wait for a reaction before you enter.',
  subActive: 'Being watched',

  btnWatchZone: 'Watch zone',
  btnWatchZoneAlready: 'Already watched',
  titleWatchZone: 'Tell me when the price gets close to this zone',
  btnSaveToZona: 'Fill in zone form',
  titleSaveToZona: 'Take this zone over into the order panel',
};

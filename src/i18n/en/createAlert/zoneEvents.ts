/**
 * Describes three zone events in the order in which price meets them: approach, first line, far
 * line.
 */
export const zoneEvents = {
  zoneEvApproach: 'Price approaches the zone',
  zoneEvTouchNear: 'Price touches the first line',
  zoneEvTouchFar: 'Price crosses to the far line',
};

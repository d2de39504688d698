/**
 * Counts the zones on a chart and reports why they are absent. The banner holds code and b tags,
 * so it has to be rendered as markup, or the tags show as text.
 */
export const zones = {
  chipZonesActive_one: '{{count}} zone',
  chipZonesActive_other: '{{count}} zones',
  bannerPairUnavailable: '<code>{{sym}}</code> is not listed on <b>{{exchange}}</b>, so no zones can be found for it.',
  toastZoneLoadFailed: 'Your zones on {{sym}} could not be loaded.',
  toastOverlayLoadFailed: 'The supply and demand zones of {{sym}} could not be loaded.',
};

/**
 * Formats ages from "just now" up to weeks; the caller picks the unit and passes n already
 * converted, so 120 seconds needs agoMin with 2.
 */
export const ages = {
  justNow: 'just now',
  agoSec: '{{n}}s ago',
  agoMin: '{{n}}m ago',
  agoHour: '{{n}}h ago',
  agoDay: '{{n}}d ago',
  agoWeek: '{{n}}w ago',
  shortAgoSec: '{{n}}s ago',
  shortAgoMin: '{{n}}m ago',
};

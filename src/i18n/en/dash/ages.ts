export const ages = {
  agoSec: '{{n}}s ago',
  agoMin: '{{n}}m ago',
  agoHour: '{{n}}h ago',
  agoDay: '{{n}}d ago',
  agoWeek: '{{n}}w ago',
};

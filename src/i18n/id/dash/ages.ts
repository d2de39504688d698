/**
 * Relative ages from "baru saja" up to weeks, with abbreviated forms for seconds and minutes.
 */
export const ages = {
  justNow: 'baru saja',
  agoSec: '{{n}} detik lalu',
  agoMin: '{{n}} menit lalu',
  agoHour: '{{n}} jam lalu',
  agoDay: '{{n}} hari lalu',
  agoWeek: '{{n}} minggu lalu',
  shortAgoSec: '{{n}} dtk lalu',
  shortAgoMin: '{{n}} mnt lalu',
};

export const ages = {
  agoSec: '{{n}} detik lalu',
  agoMin: '{{n}} menit lalu',
  agoHour: '{{n}} jam lalu',
  agoDay: '{{n}} hari lalu',
  agoWeek: '{{n}} minggu lalu',
};

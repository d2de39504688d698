/** News and the economic calendar. */
export const news = {
  newsLatest: 'Berita terbaru',
  newsViews: 'Berita dan kalender',
  newsPeriod: 'Periode',
  newsImpact: 'Dampak',
  newsZone: 'Zona waktu',
  tzLocal: 'Lokal',
  colTimeLocal: 'Waktu',
  colEvent: 'Event',
  colCountry: 'Negara',
  loadingNewsCalendar: 'Memuat kalender ekonomi…',
  newsLoadFailed: 'Gagal memuat kalender ekonomi.',
  loadingCalendar: 'Memuat kalender…',
  calendarLoadFailed: 'Gagal memuat kalender.',
  noEventInWindow: 'Tidak ada event yang cocok dengan filter ini.',
};

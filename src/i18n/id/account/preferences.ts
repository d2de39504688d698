/**
 * Indonesian texts for language, theme and time zone. The time zone does more than change the
 * hours shown: the trading day starts at its midnight. The language also applies to notifications,
 * and each language is named in its own tongue.
 */
export const preferences = {
  head: { title: 'Akun', desc: 'Bahasa dan tampilan, cara kamu masuk, dan perangkat yang sedang masuk.' },
  prefs: {
    title: 'Preferensi',
    language: {
      label: 'Bahasa',
      help: 'Bahasa seluruh aplikasi, di semua perangkat kamu. Notifikasi juga memakai bahasa ini.',
      id: 'Indonesia',
      en: 'English',
    },
    theme: {
      label: 'Tema',
      help: 'Sistem mengikuti pengaturan perangkat kamu.',
      dark: 'Gelap',
      light: 'Terang',
      system: 'Sistem',
    },
    timezone: {
      label: 'Zona waktu',
      help: 'Semua jam ditampilkan dalam zona ini, dan hari trading kamu dimulai pada tengah malamnya.',
    },
  },
};

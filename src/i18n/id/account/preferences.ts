export const preferences = {
  head: { title: 'Akun', desc: 'Bahasa dan tampilan, cara Anda masuk, dan perangkat yang sedang masuk.' },
  prefs: {
    title: 'Preferensi',
    language: {
      label: 'Bahasa',
      help: 'Bahasa seluruh aplikasi, di semua perangkat Anda. Notifikasi juga memakai bahasa ini.',
      id: 'Indonesia',
      en: 'English',
    },
    theme: {
      label: 'Tema',
      help: 'Sistem mengikuti pengaturan perangkat Anda.',
      dark: 'Gelap',
      light: 'Terang',
      system: 'Sistem',
    },
    timezone: {
      label: 'Zona waktu',
      help: 'Semua jam ditampilkan dalam zona ini, dan hari trading Anda dimulai pada tengah malamnya.',
    },
  },
};

/**
 * Indonesian texts of a checklist to go through before trading, with its seven items and a footer
 * for today or for an earlier day. The percent sign is part of `footToday`, so `{{ratio}}` must be
 * a bare number.
 */
export const pretrading = {
  pretrading: {
    title: 'Sebelum trading',
    collapse: 'Sembunyikan',
    expand: 'Tampilkan',
    itemMood: 'Suasana hati dan fokus baik',
    itemNews: 'Kalender berita dibaca',
    itemCapital: 'Risiko hari ini ditentukan',
    itemRiskReset: 'Batas posisi diatur ulang',
    itemBias: 'Tren 4 jam dan harian diperiksa',
    itemSetup: 'Playbook dibaca lagi',
    itemYesterday: 'Jurnal kemarin dibaca',
    readOnly: 'Hanya bisa dicentang pada harinya',
    loadError: 'Daftar ini tidak bisa dimuat, jadi belum bisa dicentang.',
    footToday: '{{ratio}}% selesai. Centang hanya yang benar-benar sudah kamu lakukan.',
    footSnapshot: 'Seperti pada {{date}}.',
  },
};

/**
 * Invites a new user to try three features before connecting an exchange: replay, calculator and
 * price alert. The subtitle says "Tiga hal", so adding or removing one means changing that number
 * too. The connect entry is not among the three.
 */
export const tryFirst = {
  coba: {
    title: 'Coba dulu, hubungkan nanti.',
    sub: 'Tiga hal ini bisa dipakai tanpa API key. Hubungkan bursa kamu kapan pun kamu siap.',
    nanti: 'Nanti saja',
    replay: 'Latihan replay',
    replayDesc: 'Trading di pasar yang sudah lewat dengan uang latihan: tekan ▶ di atas chart.',
    kalk: 'Kalkulator gratis',
    kalkDesc: 'Hitung dulu sebelum masuk posisi.',
    alert: 'Alert harga',
    alertDesc: 'Dapat kabar begitu harga sampai di target kamu.',
    kunci: 'Hubungkan bursa',
    kunciDesc: 'Lewat API key kamu sendiri, tanpa izin withdraw.',
  },
};

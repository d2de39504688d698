/**
 * Texts of a compact DCA form, from capital to a final summary. The "$" before a placeholder is a
 * literal dollar sign, as these are plain quoted strings: base 4, min 5 and need 20 read "$4",
 * "$5" and "$20". Repeating and the pause between deals are separate choices. Worst-case figures
 * assume price moves against the bot without turning back.
 */
export const dcaLite = {
  modal: 'Modal',
  modalInfo:
    'Batas dana untuk order pertama dan semua averaging order. Yang terpakai bisa kurang, karena jumlah koin dibulatkan ke bawah.',
  modalMaxNote: 'maksimum ${{max}}',
  belowMin:
    'Order pertama akan menjadi ${{base}}, di bawah minimum bursa ${{min}}. Perlu modal ${{need}}, atau leverage lebih tinggi.',
  cycle: 'Ulangi',
  cycleInfo: 'Memulai deal berikutnya setelah satu deal selesai. Tanpa ini bot menunggu kamu setelah deal pertama.',
  cycleOn: 'Berulang',
  cycleOff: 'Satu deal',
  interval: 'Jeda antar deal',
  intervalInfo: 'Menunggu sebelum deal berikutnya, tidak langsung memulainya.',
  intervalOn: 'Dengan jeda',
  intervalOff: 'Langsung',
  intervalSlider: 'Jeda',
  confirmSummary: 'Ringkasan',
  confirmAvg: 'Rata-rata bila semua order terisi',
  confirmWorstCase: 'Skenario terburuk',
  beforeAvg: 'sebelum averaging order {{n}}',
  confirmNoSl:
    'Tidak ada stop loss yang menutup deal yang rugi. Tanpa rem lain, deal berjalan sampai kamu akhiri atau dilikuidasi.',
  slNote: 'Stop loss dan likuidasi dihitung bila harga terus melawan bot tanpa berbalik.',
  deploy: 'Buat DCA bot',
};

/**
 * Journal title, period labels and a conflict notice. When the saved text has changed elsewhere,
 * the user sees it and either adopts it or overwrites it by saving.
 */
export const main = {
  main: {
    title: 'Jurnal',
    subtitle: 'Setiap hasil, dan apa penyebabnya',
    weekLabel: 'Minggu {{week}}, {{year}} · {{range}}',
    ytdLabel: '{{year}} sejauh ini',
    yearLabel: '{{year}}',
    storedElsewhere: 'Isi yang tersimpan sudah lain. Menyimpan di sini menggantikannya.',
    useStored: 'Pakai itu',
    storedText: 'Tersimpan: “{{text}}”',
  },
};

/** Reasons why a grid can't be deployed yet. */
export const faults = {
  faultWaiting: 'Data pasar pair ini masih dimuat.',
  faultNoRange: 'Isi batas ini: tidak ada saran range untuk pair ini.',
  faultRange: 'Batas atas harus di atas batas bawah.',
  faultPrice: 'Bukan harga yang masuk akal untuk pair ini. Tulis tanpa pemisah ribuan.',
  faultLimits: 'Harus {{min}} sampai {{max}}.',
  faultWhole: 'Harus angka bulat dari {{min}} sampai {{max}}.',
  deployDisabledPortfolio: 'Modal semua grid bot akan melebihi batas portfolio.',
  belowMinimum: 'Order tiap level di bawah minimum bursa.',
  fewerGrids: 'Modal yang tersedia tidak cukup untuk grid sebanyak ini. Kurangi jumlahnya.',
  tooPoor:
    'Modal yang tersedia tidak cukup untuk order terkecil di tiap level. Pilih pair lain, atau leverage lebih tinggi.',
};

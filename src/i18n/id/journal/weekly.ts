/**
 * Indonesian text shown while a week is loading.
 */
export const weekly = {
  weekly: {
    loading: 'Memuat minggu',
  },
};

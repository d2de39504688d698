/**
 * Account filter of the daily view; equity ignores it and covers the whole account.
 */
export const daily = {
  daily: {
    account: 'Akun',
    acctAll: 'Semua',
    acctBot: 'Bot',
    acctManual: 'Manual',
    filteredNote: 'Ekuitas selalu menunjukkan seluruh akun.',
    loading: 'Memuat hari',
  },
};

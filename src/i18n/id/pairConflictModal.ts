/**
 * Indonesian texts for a trading pair that something else already uses. The source names and
 * `joiner`, whose outer spaces belong to the text, can form a phrase for `{{X}}`. `switch_split`
 * points to sub-accounts and API Keys, while `other` only suggests stopping or choosing another
 * pair.
 */
export const pairConflictModal = {
  srcManual: 'trading manual',
  srcAuto: 'trading otomatis',
  srcGrid: 'bot grid',
  srcDca: 'bot DCA',
  srcOther: 'sumber lain',
  joiner: ' dan ',
  switch_split: {
    title: '{{PAIR}} sudah dipakai',
    body: '{{PAIR}} sedang dipakai {{X}} di akun yang sama. Keduanya bisa jalan kalau bot dan AUTO trading di sub-akun: hubungkan key-nya di API Keys. Yang sekarang mereka jalankan di {{PAIR}} harus dihentikan atau ditutup dulu.',
    secondary: 'Nanti',
    primary: 'Buka API Keys',
  },
  other: {
    title: '{{PAIR}} sudah dipakai',
    body: '{{PAIR}} sedang dipakai {{X}}. Hentikan dulu yang sedang jalan, atau pilih pair lain.',
    close: 'Mengerti',
  },
};

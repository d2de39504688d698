export const pairConflictModal = {
  srcManual: 'trading manual',
  srcAuto: 'trading otomatis',
  srcGrid: 'bot grid',
  srcDca: 'bot DCA',
  srcOther: 'sumber lain',
  joiner: ' dan ',
  switch_split: {
    title: '{{PAIR}} sudah dipakai',
    body: '{{PAIR}} sedang dipakai {{X}} di akun yang sama. Pisahkan akunnya di API Keys agar keduanya bisa jalan.',
    secondary: 'Nanti',
    primary: 'Buka API Keys',
  },
  use_subaccount: {
    title: '{{PAIR}} sudah dipakai',
    body: '{{PAIR}} sedang dipakai {{X}} di sub-akun ini. Pakai sub-akun lain, atau hentikan dulu yang sedang jalan.',
    close: 'Mengerti',
  },
  other: {
    title: '{{PAIR}} sudah dipakai',
    body: '{{PAIR}} sedang dipakai {{X}}. Hentikan dulu yang sedang jalan, atau pilih pair lain.',
    close: 'Mengerti',
  },
};

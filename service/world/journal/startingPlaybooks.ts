import type { Playbook } from '#records/journal';

/** Playbooks of the ready-made traders. */
export const STARTING_PLAYBOOKS: readonly Playbook[] = [
  {
    id: 'pb_pullback',
    name: 'Pullback tren',
    thesis: 'Tren yang jelas berlanjut setelah koreksi pendek.',
    criteria: [
      { key: 'c1', label: 'Tren di H4 jelas' },
      { key: 'c2', label: 'Koreksi berhenti di area yang pernah diuji' },
      { key: 'c3', label: 'Candle kembali searah tren' },
    ],
    target_r: 2,
    target_win_rate: 50,
    status: 'active',
  },
  {
    id: 'pb_breakout',
    name: 'Breakout range',
    thesis: 'Range yang lama menahan harga dilepas dengan kuat.',
    criteria: [
      { key: 'c1', label: 'Range bertahan minimal satu hari' },
      { key: 'c2', label: 'Penutupan di luar range' },
    ],
    target_r: 3,
    target_win_rate: 40,
    status: 'active',
  },
  {
    id: 'pb_reversal',
    name: 'Reversal di zona',
    thesis: 'Zona yang ditinggalkan dengan cepat menahan harga saat pertama kali diuji.',
    criteria: [{ key: 'c1', label: 'Zona belum pernah disentuh lagi' }],
    target_r: 1.5,
    target_win_rate: null,
    status: 'active',
  },
];

import type { Playbook } from '#records/journal';

/** The plans that the ready-made trader works by. */
export const PLAYBOOKS: readonly Pick<Playbook, 'id' | 'name' | 'target_r'>[] = [
  { id: 'pb_pullback', name: 'Pullback tren', target_r: 2 },
  { id: 'pb_breakout', name: 'Breakout range', target_r: 3 },
  { id: 'pb_reversal', name: 'Reversal di zona', target_r: 1.5 },
];

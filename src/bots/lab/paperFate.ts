import type { PaperHistoryItem } from '#records/dcaBots';

export type PaperFate = 'jalan' | 'berhenti' | 'dihapus';

/** Whether a paper bot is running, stopped or deleted. */
export function paperFate({ sumber, status }: PaperHistoryItem): PaperFate {
  if (sumber === 'dihapus') return 'dihapus';
  return status.toUpperCase() === 'STOPPED' ? 'berhenti' : 'jalan';
}

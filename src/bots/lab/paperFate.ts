import type { PaperHistoryItem } from '#records/dcaBots';

export type PaperFate = 'jalan' | 'berhenti' | 'dihapus';

/** What has become of a paper bot. */
export function paperFate({ sumber, status }: PaperHistoryItem): PaperFate {
  if (sumber === 'dihapus') return 'dihapus';
  return status.toUpperCase() === 'STOPPED' ? 'berhenti' : 'jalan';
}

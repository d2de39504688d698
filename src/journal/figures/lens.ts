import type { DatedTrade } from './DatedTrade';

/** Limits a view to the trades of one playbook or tag. */
export interface JournalLens {
  readonly kind: 'playbook' | 'tag';
  /** Id of the playbook, or the tag itself. */
  readonly id: string;
  readonly label: string;
}

export const matchesLens = ({ trade }: DatedTrade, { kind, id }: JournalLens): boolean =>
  kind === 'playbook' ? trade.playbook_id === id : (trade.custom_tags ?? []).includes(id);

/** Picking the active lens clears it. */
export const toggleLens = (current: JournalLens | null, picked: JournalLens): JournalLens | null =>
  current?.kind === picked.kind && current.id === picked.id ? null : picked;

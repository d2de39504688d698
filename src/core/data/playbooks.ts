/*
 * Reads and changes the playbooks of the journal. Lists and the picker have keys that begin with
 * ['journal', 'playbooks'], so one invalidation after a change reaches them all. What a form sends
 * passes through `tidied` first, both for a new playbook and for an update.
 */
import { createPlaybook, deletePlaybook, getPlaybookPicker, listPlaybooks, updatePlaybook } from '#core/api/playbooks';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { Playbook, PlaybookRequest } from '#records/journal';

/**
 * An empty status and an absent one share the cache entry 'all'.
 */
export const playbooksQuery = (status?: string) =>
  defineQuery({
    key: ['journal', 'playbooks', status || 'all'],
    fetch: (token) => listPlaybooks(token, status),
    staleTime: 30_000,
  });

export const playbookPickerQuery = () =>
  defineQuery({ key: ['journal', 'playbooks', 'picker'], fetch: getPlaybookPicker, staleTime: 60_000 });

/** Reports are grouped by playbook, so they change too. */
const PLAYBOOKS_AND_REPORTS = [
  ['journal', 'playbooks'],
  ['journal', 'summary'],
];

export const NEW_PLAYBOOK: PlaybookRequest = {
  name: '',
  thesis: '',
  criteria: [],
  target_r: null,
  target_win_rate: null,
  status: 'draft',
};

/** Trims the name, and drops criteria without words. */
const tidied = ({ name, criteria, ...others }: Partial<PlaybookRequest>): Partial<PlaybookRequest> => ({
  ...others,
  ...(name !== undefined && { name: name.trim() }),
  ...(criteria && { criteria: criteria.filter(({ label }) => label.trim()) }),
});

export const createPlaybookMutation = defineMutation({
  oneAtATime: () => 'new',
  // Defaults come first, so that filled fields win. A name ' Breakout ' with one blank criterion
  // is sent as 'Breakout' with an empty list and the status 'draft'. An undefined name is dropped
  // by `tidied` and leaves the default in place.
  request: (token, filled: Partial<PlaybookRequest>): Promise<Pick<Playbook, 'id'>> =>
    createPlaybook(token, { ...NEW_PLAYBOOK, ...tidied(filled) }),
  invalidates: PLAYBOOKS_AND_REPORTS,
  failure: 'aksiGagal.buatPlaybook',
});

/** Saves the changed fields of a playbook. Answers with its id. */
export const updatePlaybookMutation = (id: string) =>
  defineMutation({
    // No defaults are added here: they would overwrite stored fields that the user did not touch.
    // `tidied` leaves an absent name or list absent.
    async request(token, changes: Partial<PlaybookRequest>): Promise<Pick<Playbook, 'id'>> {
      await updatePlaybook(token, id, tidied(changes));
      // The id comes from the argument, not from the service, which gives this mutation the same
      // result type as `createPlaybookMutation`.
      return { id };
    },
    invalidates: PLAYBOOKS_AND_REPORTS,
    failure: 'aksiGagal.ubahPlaybook',
    lostAnswer: 'aksiGagal.simpanLagiAman',
  });

export const archivePlaybookMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: deletePlaybook,
  invalidates: PLAYBOOKS_AND_REPORTS,
  failure: 'aksiGagal.arsipkanPlaybook',
});

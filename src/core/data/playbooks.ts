import { createPlaybook, deletePlaybook, getPlaybookPicker, listPlaybooks, updatePlaybook } from '#core/api/playbooks';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { PlaybookRequest } from '#records/journal';

export const playbooksQuery = (status?: string) =>
  defineQuery({
    key: ['journal', 'playbooks', status || 'all'],
    fetch: (token) => listPlaybooks(token, status),
    staleTime: 30_000,
  });

export const playbookPickerQuery = () =>
  defineQuery({ key: ['journal', 'playbooks', 'picker'], fetch: getPlaybookPicker, staleTime: 60_000 });

/** Reports are grouped by playbook. */
const PLAYBOOKS_AND_REPORTS = [
  ['journal', 'playbooks'],
  ['journal', 'summary'],
];

export const createPlaybookMutation = defineMutation({
  oneAtATime: (playbook) => playbook,
  request: createPlaybook,
  invalidates: [['journal', 'playbooks']],
  failure: 'aksiGagal.buatPlaybook',
});

interface PlaybookChange {
  readonly id: string;
  readonly body: Partial<PlaybookRequest>;
}

export const updatePlaybookMutation = defineMutation({
  request: (token, { id, body }: PlaybookChange) => updatePlaybook(token, id, body),
  invalidates: PLAYBOOKS_AND_REPORTS,
  failure: 'aksiGagal.ubahPlaybook',
});

export const archivePlaybookMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: deletePlaybook,
  invalidates: PLAYBOOKS_AND_REPORTS,
  failure: 'aksiGagal.arsipkanPlaybook',
});

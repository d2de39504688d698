import { createPlaybookMutation, NEW_PLAYBOOK, playbooksQuery, updatePlaybookMutation } from '#core/data/playbooks';
import { defineForm } from '#core/forms/defineForm';

/** Form for a playbook; null for a new one. Unsaved changes are kept on the device. */
export const playbookForm = (id: string | null) =>
  defineForm({
    name: `playbook ${id ?? 'new'}`,
    query: playbooksQuery(),
    read: ({ playbooks }) => playbooks?.find((each) => each.id === id),
    empty: NEW_PLAYBOOK,
    save: id === null ? createPlaybookMutation : updatePlaybookMutation(id),
    keeps: true,
    becomes: (saved) => `playbook ${saved.id}`,
  });

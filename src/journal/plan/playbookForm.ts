import { NEW_PLAYBOOK, playbooksQuery, savePlaybookMutation } from '#core/data/playbooks';
import { defineForm } from '#core/forms/defineForm';

/** A playbook, or with null the one that is being written. It stays on the device until it is saved. */
export const playbookForm = (id: string | null) =>
  defineForm({
    name: `playbook ${id ?? 'new'}`,
    query: playbooksQuery(),
    read: ({ playbooks }) => playbooks.find((each) => each.id === id),
    empty: NEW_PLAYBOOK,
    save: savePlaybookMutation(id),
    keeps: true,
    becomes: (saved) => `playbook ${saved.id}`,
  });

/*
 * Holds a user's playbooks in memory and checks every playbook that is added or changed. Adding,
 * changing and archiving all pass through `readPlaybook`, so the same limits apply to each.
 * Nothing is deleted: archiving only sets the status, which lets trades that refer to an old
 * playbook still find it. A changed playbook keeps its place in the list.
 */
import { randomUUID } from 'node:crypto';
import { at } from '#base/jsonText';
import type { Playbook, PlaybookRequest } from '#records/journal';
import { refuse } from '#service/http';
import { invalidField } from '#service/invalidValue';
import { readList } from '#service/readList';
import { readChoice, readFreeText, readName } from '#service/readText';

const STATUSES = ['draft', 'active', 'archived'] as const;

export type Playbooks = ReturnType<typeof createPlaybooks>;

/** A user's playbooks, oldest first. */
export function createPlaybooks(atStart: readonly Playbook[]) {
  let playbooks = atStart;

  function known(id: string): Playbook {
    const found = playbooks.find((each) => each.id === id);
    if (!found)
      throw refuse(404, 'PLAYBOOK_NOT_FOUND', { id: 'Playbook tidak ditemukan.', en: 'There is no such playbook.' });
    return found;
  }

  // The patch is laid over the stored playbook and the whole is read again, not just the fields
  // that were sent. `readPlaybook` returns no id, so a patch can't change it. If a field is
  // refused, the list stays as it was.
  function change(id: string, patch: Partial<PlaybookRequest>): Playbook {
    const before = known(id);
    const after = { id, ...readPlaybook({ ...before, ...patch }) };
    playbooks = playbooks.map((each) => (each === before ? after : each));
    return after;
  }

  return {
    // Without a status, or with an empty one, archived playbooks are listed too.
    list: (status?: string): readonly Playbook[] => playbooks.filter((each) => !status || each.status === status),
    /** Playbooks that can be chosen for a trade. */
    offered: (): readonly Playbook[] => playbooks.filter(({ status }) => status !== 'archived'),
    known,
    /** The playbook with this id, even if it is archived. Null if there is none. */
    find: (id: string | null): Playbook | null => playbooks.find((each) => each.id === id) ?? null,
    add(wanted: PlaybookRequest): Playbook {
      const playbook = { id: randomUUID(), ...readPlaybook(wanted) };
      playbooks = [...playbooks, playbook];
      return playbook;
    },
    change,
    /** Archives a playbook. Its trades keep it. */
    archive: (id: string): Playbook => change(id, { status: 'archived' }),
  };
}

/**
 * Both ends are allowed, so 0 and 100 pass. Null means that there is no target. The same range
 * serves `target_r` and `target_win_rate`.
 */
function readTarget(name: string, value: unknown): number | null {
  if (value === null) return null;
  if (typeof value !== 'number' || value < 0 || value > 100) throw invalidField(name, 'Must be 0 to 100, or null');
  return value;
}

/**
 * Names each field explicitly, so that anything else in the request is dropped and not stored.
 */
const readPlaybook = (wanted: PlaybookRequest): PlaybookRequest => ({
  name: readName('name', wanted.name, 60),
  thesis: readFreeText('thesis', wanted.thesis, 2000),
  criteria: readList('criteria', wanted.criteria, 20, (item) => ({
    key: readName('criteria', at(item, 'key'), 20),
    label: readName('criteria', at(item, 'label'), 120),
  })),
  target_r: readTarget('target_r', wanted.target_r),
  target_win_rate: readTarget('target_win_rate', wanted.target_win_rate),
  status: readChoice('status', wanted.status, STATUSES),
});

/*
 * Lists, creates, changes and archives the playbooks of the journal. Each function passes its
 * parts to `callService` and keeps nothing itself.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

/**
 * An empty `status` becomes undefined, so it counts as no filter.
 */
export const listPlaybooks = (token: Token, status?: string) =>
  callService('GET /journal/playbooks', { token, query: { status: status || undefined } });
export const getPlaybookPicker = (token: Token) => callService('GET /journal/playbooks/picker', { token });
export const createPlaybook = (token: Token, body: PartOf<'POST /journal/playbooks', 'body'>) =>
  callService('POST /journal/playbooks', { token, body });
/**
 * The id goes into the path, apart from the changes in the body.
 */
export const updatePlaybook = (token: Token, id: string, body: PartOf<'PATCH /journal/playbooks/{id}', 'body'>) =>
  callService('PATCH /journal/playbooks/{id}', { token, path: { id }, body });
/** Archives the playbook. */
export const deletePlaybook = (token: Token, id: string) =>
  callService('DELETE /journal/playbooks/{id}', { token, path: { id } });

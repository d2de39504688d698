import { at, isObject, parseJson } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import type { ReplayDraft } from '#records/chart';
import type { TimeframeCode } from '#records/units';

const PREFIX = 'replay:draft:';

/** Storage key for the position of a replay. */
export const replayDraftKey = (symbol: string, tf: TimeframeCode) => `${PREFIX}${symbol}:${tf}`;

const userId = () => authStore.getState().user?.id;

/** Reads a draft that was stored here or by the service; null if it is invalid. */
function readDraft(draft: unknown): ReplayDraft | null {
  const [cursor, ts, time] = [at(draft, 'cursor'), at(draft, 'ts'), at(draft, 'time')];
  if (typeof cursor !== 'number' || typeof ts !== 'number') return null;
  const total = numberOrNull(at(draft, 'total')) ?? 0;
  return { cursor, total, ts, ...(typeof time === 'number' && { time }) };
}

/**
 * Undefined if the entry can't be read; null if it is no draft, or belongs to another user, who is signed in in another
 * tab.
 */
function readStored(key: string): ReplayDraft | null | undefined {
  const stored = parseJson(safeGetItem(key));
  if (stored === undefined) return undefined;
  return (at(stored, 'owner') ?? userId()) === userId() ? readDraft(stored) : null;
}

export const readReplayDraft = (key: string) => readStored(key) ?? null;

export function writeReplayDraft(key: string, draft: ReplayDraft): void {
  safeSetItem(key, JSON.stringify({ ...draft, owner: userId() }));
}

/** Keeps a draft from another device, unless the one here is as new or newer. */
export function bringReplayDraft(id: string, brought: unknown): void {
  const draft = isObject(brought) ? readDraft({ ts: 0, ...brought }) : null;
  const own = readReplayDraft(PREFIX + id);
  if (draft && !(own && draft.ts <= own.ts)) writeReplayDraft(PREFIX + id, draft);
}

const draftKeys = () => safeKeys().filter((key) => key.startsWith(PREFIX));

/** The position of each replay by symbol and timeframe, up to the first entry that can't be read. */
export function readReplayDrafts(): Readonly<Record<string, ReplayDraft>> {
  const drafts: Record<string, ReplayDraft> = {};
  for (const key of draftKeys()) {
    const draft = readStored(key);
    if (draft === undefined) break;
    if (draft) drafts[key.slice(PREFIX.length)] = draft;
  }
  return drafts;
}

onUserChange('replay drafts', () => {
  for (const key of draftKeys()) safeRemoveItem(key);
});

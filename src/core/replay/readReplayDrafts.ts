import { at, isObject, parseJson } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import type { ReplayDraft } from '#records/chart';
import type { TimeframeCode } from '#records/units';

const PREFIX = 'replay:draft:';

/** Where the browser's storage keeps how far a replay got. */
export const replayDraftKey = (symbol: string, tf: TimeframeCode) => `${PREFIX}${symbol}:${tf}`;

const userId = () => authStore.getState().user?.id;

/** A draft as it was stored, here or by the service; null when it can't be one. */
function readDraft(draft: unknown): ReplayDraft | null {
  const [cursor, ts, time] = [at(draft, 'cursor'), at(draft, 'ts'), at(draft, 'time')];
  if (typeof cursor !== 'number' || typeof ts !== 'number') return null;
  const total = numberOrNull(at(draft, 'total')) ?? 0;
  return { cursor, total, ts, ...(typeof time === 'number' && { time }) };
}

/** Undefined when it can't be read, null when it is no draft or that of a user who is signed in in another tab. */
function readStored(key: string): ReplayDraft | null | undefined {
  const stored = parseJson(safeGetItem(key));
  if (stored === undefined) return undefined;
  return (at(stored, 'owner') ?? userId()) === userId() ? readDraft(stored) : null;
}

export const readReplayDraft = (key: string) => readStored(key) ?? null;

export function writeReplayDraft(key: string, draft: ReplayDraft): void {
  safeSetItem(key, JSON.stringify({ ...draft, owner: userId() }));
}

/** Keeps a draft from another device, unless there is one here that is as new. */
export function bringReplayDraft(id: string, brought: unknown): void {
  const draft = isObject(brought) ? readDraft({ ts: 0, ...brought }) : null;
  const own = readReplayDraft(PREFIX + id);
  if (draft && !(own && draft.ts <= own.ts)) writeReplayDraft(PREFIX + id, draft);
}

const draftKeys = () => safeKeys().filter((key) => key.startsWith(PREFIX));

/** Where each replay stood, by symbol and timeframe, up to the first entry that can't be read. */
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

import { at, isObject, parseJson } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import type { ReplayDraft } from '#records/chart';
import type { TimeframeCode } from '#records/units';

const PREFIX = 'replay:draft:';

/** Where the browser's storage keeps how far a replay got. */
export const replayDraftKey = (symbol: string, tf: TimeframeCode) => `${PREFIX}${symbol}:${tf}`;

/** Keeps a draft from another device, unless there is one here that is as new. */
export function bringReplayDraft(id: string, draft: unknown): void {
  const cursor = at(draft, 'cursor');
  const [total, ts] = [numberOrNull(at(draft, 'total')) ?? 0, numberOrNull(at(draft, 'ts')) ?? 0];
  const own = parseJson(safeGetItem(PREFIX + id));
  if (typeof cursor !== 'number' || (isObject(own) && ts <= (numberOrNull(own.ts) ?? 0))) return;
  safeSetItem(PREFIX + id, JSON.stringify({ cursor, total, ts }));
}

const draftKeys = () => safeKeys().filter((key) => key.startsWith(PREFIX));

/** Where each replay stood, by symbol and timeframe, up to the first entry that can't be read. */
export function readReplayDrafts(): Readonly<Record<string, ReplayDraft>> {
  const drafts: Record<string, ReplayDraft> = {};
  for (const key of draftKeys()) {
    const draft = parseJson(safeGetItem(key));
    if (draft === undefined) break;
    if (!isObject(draft) || typeof draft.cursor !== 'number' || typeof draft.ts !== 'number') continue;
    const total = typeof draft.total === 'number' ? draft.total : 0;
    drafts[key.slice(PREFIX.length)] = { cursor: draft.cursor, total, ts: draft.ts };
  }
  return drafts;
}

onUserChange('replay drafts', () => {
  for (const key of draftKeys()) safeRemoveItem(key);
});

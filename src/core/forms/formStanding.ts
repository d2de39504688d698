import { isRecent } from '#base/isRecent';
import { at } from '#base/jsonText';
import type { Something } from '#core/query/defineQuery';
import { KEEP_ANSWERS_MS } from '#core/query/queryClient';
import type { UnixMs } from '#records/units';
import { beyond, differing, sameFields } from './compareParts';
import type { RecordForm } from './defineForm';
import type { FormDraft } from './formStore';
import { layOver } from './layOver';
import type { PartOfFields } from './PartOfFields';

/** The cache's state of a query. */
export interface Answered<Stored> {
  readonly data: Stored | undefined;
  readonly dataUpdatedAt: UnixMs;
}

export const NOT_ANSWERED = { data: undefined, dataUpdatedAt: 0 };

interface FormStanding<Fields> {
  /** Whether the stored record is loaded. */
  readonly isKnown: boolean;
  readonly values: Required<Fields>;
  /** The fields that differ from the stored record. */
  readonly changes: PartOfFields<Fields>;
  /** Values that others have stored in fields that the user is editing. */
  readonly elsewhere: PartOfFields<Fields>;
  /** Saved values that are newer than the query's answer. */
  readonly saved: object;
}

/** All fields of the form: the stored values, and those of `empty` where there is none. */
function complete<Fields>(empty: Required<Fields>, stored: Partial<Fields> | undefined): Required<Fields>;
function complete(empty: object, stored: unknown): object {
  return Object.fromEntries(Object.entries(empty).map(([name, none]) => [name, at(stored, name) ?? none]));
}

/** Combines the stored record with what the user has typed over it. A form never holds a copy of the record. */
export function formStanding<Stored extends Something, Fields extends object, Answer>(
  { read, empty }: RecordForm<Stored, Fields, Answer>,
  { data, dataUpdatedAt }: Answered<Stored>,
  { typed, over, saved, sent = {} }: FormDraft,
): FormStanding<Fields> {
  // While the answer is loading, `data` may be that of another record. Its `dataUpdatedAt` is 0 then.
  const record = data !== undefined && dataUpdatedAt > 0 ? read(data) : undefined;
  const isNewer = saved !== undefined && saved.at >= dataUpdatedAt && isRecent(saved.at, KEEP_ANSWERS_MS);
  const savedSince = isNewer ? saved.fields : {};
  const stored = layOver(complete(empty, record), savedSince);
  // Without the record, the values that the user has typed over are still known from the draft.
  const changes = differing(typed, record ? stored : layOver(stored, over));
  return {
    isKnown: record !== undefined,
    values: layOver(stored, changes),
    changes,
    elsewhere: record ? beyond(differing(sameFields(stored, changes), over), sent) : {},
    saved: savedSince,
  };
}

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

/** What the cache has of a query. */
export interface Answered<Stored> {
  readonly data: Stored | undefined;
  readonly dataUpdatedAt: UnixMs;
}

export const NOT_ANSWERED = { data: undefined, dataUpdatedAt: 0 };

interface FormStanding<Fields> {
  /** Whether the service has told what is stored. */
  readonly isKnown: boolean;
  readonly values: Required<Fields>;
  /** What there is to save. */
  readonly changes: PartOfFields<Fields>;
  /** What others have stored where the user is typing. */
  readonly elsewhere: PartOfFields<Fields>;
  /** What was saved and is not in the answer yet. */
  readonly saved: object;
}

/** Every field of the form, as it is stored if it is. */
function complete<Fields>(empty: Required<Fields>, stored: Partial<Fields> | undefined): Required<Fields>;
function complete(empty: object, stored: unknown): object {
  return Object.fromEntries(Object.entries(empty).map(([name, none]) => [name, at(stored, name) ?? none]));
}

/** Nothing is copied into a form: it shows the stored record, and over it only what somebody has typed. */
export function formStanding<Stored extends Something, Fields extends object, Answer>(
  { read, empty }: RecordForm<Stored, Fields, Answer>,
  { data, dataUpdatedAt }: Answered<Stored>,
  { typed, over, saved, sent = {} }: FormDraft,
): FormStanding<Fields> {
  // While an answer is on its way, that of another record may fill in. It has no time.
  const record = data !== undefined && dataUpdatedAt > 0 ? read(data) : undefined;
  const isNewer = saved !== undefined && saved.at >= dataUpdatedAt && isRecent(saved.at, KEEP_ANSWERS_MS);
  const savedSince = isNewer ? saved.fields : {};
  const stored = layOver(complete(empty, record), savedSince);
  // Of a record that nobody knows it is still known what the user has typed over.
  const changes = differing(typed, record ? stored : layOver(stored, over));
  return {
    isKnown: record !== undefined,
    values: layOver(stored, changes),
    changes,
    elsewhere: record ? beyond(differing(sameFields(stored, changes), over), sent) : {},
    saved: savedSince,
  };
}

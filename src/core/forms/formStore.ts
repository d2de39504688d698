import { createStore } from '#base/createStore';
import { isRecent } from '#base/isRecent';
import { isObject } from '#base/jsonText';
import { KEEP_ANSWERS_MS } from '#core/query/queryClient';
import type { UnixMs } from '#records/units';
import { isEmpty } from './compareParts';

export interface FormDraft {
  /** Changed fields that are not saved yet. */
  readonly typed: object;
  /** The values of these fields before the change. */
  readonly over: object;
  /** Fields that were sent last, answered or not. If the record has these values, nobody else has changed it. */
  readonly sent?: object;
  /** Fields that were saved last, and when. They count as stored until a newer answer comes. */
  readonly saved?: { readonly fields: object; readonly at: UnixMs };
}

export type Outcome = 'saving' | 'saved' | 'failed';

interface FormDrafts {
  readonly drafts: { readonly [form: string]: FormDraft };
  /** State of saving in this tab, by form. */
  readonly outcomes: { readonly [form: string]: Outcome };
}

const NAME = 'cv.forms';

const createFormStore = (keep?: 'local') =>
  createStore<FormDrafts>(
    {
      name: NAME,
      keep,
      perUser: true,
      waitsForOwner: keep !== undefined,
      kept: ['drafts'],
      check: ({ drafts }) => isObject(drafts),
    },
    () => ({ drafts: {}, outcomes: {} }),
  );

export const keptFormStore = createFormStore('local');
export const openFormStore = createFormStore();

window.addEventListener('storage', ({ key }) => {
  if (key?.startsWith(NAME)) keptFormStore.readCopyAgain();
});

export interface FormName {
  readonly name: string;
  readonly keeps?: boolean;
}

export const storeOf = ({ keeps }: FormName) => (keeps ? keptFormStore : openFormStore);

export const NO_DRAFT: FormDraft = { typed: {}, over: {} };

/** The current draft, including changes by other tabs. */
export function readDraft(form: FormName): FormDraft {
  const store = storeOf(form);
  store.readCopyAgain();
  return store.getState().drafts[form.name] ?? NO_DRAFT;
}

const isWanted = ({ typed, saved }: FormDraft) =>
  !isEmpty(typed) || (saved !== undefined && isRecent(saved.at, KEEP_ANSWERS_MS));

export function writeDraft(form: FormName, draft: FormDraft): void {
  const drafts = { ...storeOf(form).getState().drafts, [form.name]: draft };
  storeOf(form).setState({ drafts: Object.fromEntries(Object.entries(drafts).filter(([, each]) => isWanted(each))) });
}

export const readOutcome = (form: FormName) => storeOf(form).getState().outcomes[form.name];

export function tellOutcome(form: FormName, outcome: Outcome | null): void {
  const { [form.name]: _last, ...others } = storeOf(form).getState().outcomes;
  storeOf(form).setState({ outcomes: outcome ? { ...others, [form.name]: outcome } : others });
}

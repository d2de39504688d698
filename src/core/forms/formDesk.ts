import { oneTabAtATime } from '#base/oneTabAtATime';
import { hasOwnDialog, isUnanswered } from '#core/http/readApiError';
import { Declined } from '#core/query/Declined';
import type { Something } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import { authStore } from '#core/session/authStore';
import { hasSignedInAnew } from '#core/session/hasSignedInAnew';
import { rememberUser } from '#core/session/rememberUser';
import type { UnixMs } from '#records/units';
import { beyond, isEmpty, sameFields } from './compareParts';
import type { RecordForm } from './defineForm';
import { formStanding, NOT_ANSWERED } from './formStanding';
import { NO_DRAFT, type Outcome, readDraft, readOutcome, tellOutcome, writeDraft } from './formStore';
import { layOver } from './layOver';
import type { PartOfFields } from './PartOfFields';
import { saveWaiting, waiting } from './waiting';

interface Saving {
  readonly sent: object;
  readonly end: Promise<unknown>;
}

/** Running saves, by user and form. They go on while the form is off screen. */
const underWay = new Map<string, Saving>();
/** When a save last got no answer, by user and form. Only a later answer of the record tells whether it was stored. */
const lostAt = new Map<string, UnixMs>();

window.addEventListener('pagehide', saveWaiting);

const userId = () => authStore.getState().user?.id;

/**
 * Returns a function that tells whether another user has signed in since. It stays false after a mere sign-out, which
 * keeps the user's drafts.
 */
function rememberOwner(): () => boolean {
  const owner = userId();
  return () => (userId() ?? owner) !== owner;
}

/** The actions of a form, whether or not it is on screen. */
export function formDesk<Stored extends Something, Fields extends object, Answer>(
  form: RecordForm<Stored, Fields, Answer>,
) {
  /** State of a form with unsaved changes. Without a save button, it is "saving" from the first key on. */
  const whileChanged = form.afterMs === undefined ? null : 'saving';
  const keyNow = () => `${userId()} ${form.name}`;
  const answered = () => queryClient.getQueryState(form.query.queryKey) ?? NOT_ANSWERED;
  const standing = () => formStanding(form, answered(), readDraft(form));

  function keepTyped(typed: object): void {
    const draft = readDraft(form);
    writeDraft(form, { ...draft, typed, over: sameFields(draft.over, typed) });
  }

  /** Drops changes that equal the stored record. */
  function tidy(): void {
    // A save that is running or got no answer may change the record, and a value that equals it now differs then.
    if (underWay.has(keyNow()) || (lostAt.get(keyNow()) ?? -1) >= answered().dataUpdatedAt) return;
    const { typed } = readDraft(form);
    const { changes } = standing();
    if (!isEmpty(beyond(typed, changes))) keepTyped(changes);
    // Nothing is left to save: the typed values are stored and only the answer was lost, or there are none any more.
    if (isEmpty(changes) && readOutcome(form) === 'failed') tellOutcome(form, isEmpty(typed) ? null : 'saved');
  }

  function keepSaved(sent: PartOfFields<Fields>, name: string): void {
    const { typed, over } = readDraft(form);
    const left = beyond(typed, sent);
    const saved = { fields: layOver(standing().saved, sent), at: Date.now() };
    if (name !== form.name) writeDraft(form, NO_DRAFT);
    writeDraft({ ...form, name }, { typed: left, over: sameFields(layOver(over, sent), left), saved });
  }

  async function send(changes: PartOfFields<Fields>): Promise<Answer | null> {
    const key = keyNow();
    const [isStillThere, isAnothers] = [rememberUser(), rememberOwner()];
    let saved = form;
    let outcome: Outcome | null = 'failed';
    const savesByItself = form.afterMs !== undefined;
    let isAllowedNow = false;
    const mutation: typeof form.save = {
      ...form.save,
      before(sent) {
        tellOutcome(form, 'saving');
        writeDraft(form, { ...readDraft(form), sent });
        form.save.before?.(sent);
      },
      // Tabs share kept drafts. A slow request of one tab must not restore a value that another has replaced.
      request: async (token, sent) => {
        const request = () => form.save.request(token, sent);
        try {
          return await (form.keeps ? oneTabAtATime(key, request) : request());
        } catch (error) {
          if (isUnanswered(error)) lostAt.set(key, Date.now());
          throw error;
        }
      },
      succeeded(answer, sent) {
        // An answer that was requested before the save would arrive after it, and count as newer.
        queryClient.cancelQueries({ queryKey: form.query.queryKey });
        saved = { ...form, name: form.becomes?.(answer) ?? form.name };
        keepSaved(changes, saved.name);
        form.save.succeeded?.(answer, sent);
      },
    };
    try {
      const answer = await runMutation(mutation, changes);
      if (isStillThere()) {
        tellOutcome(form, null);
        tellOutcome(saved, isEmpty(readDraft(saved).typed) ? 'saved' : whileChanged);
        return answer;
      }
    } catch (error) {
      if (error instanceof Declined) outcome = null;
      // The user has no button to press again, so this waits for the sign-in and saves once more.
      if (savesByItself && hasOwnDialog(error)) isAllowedNow = await hasSignedInAnew();
    } finally {
      underWay.delete(key);
    }
    if (isAnothers()) return null;
    if (isAllowedNow) return save();
    tellOutcome(form, isStillThere() ? outcome : null);
    tidy();
    if (savesByItself) keepTyped(beyond(readDraft(form).typed, changes));
    return null;
  }

  function stopWaiting(): void {
    clearTimeout(waiting.get(keyNow())?.timer);
    waiting.delete(keyNow());
  }

  /** Saves the current changes. While a save is running, it waits for its end and then saves later changes, if any. */
  async function save(): Promise<Answer | null> {
    const key = keyNow();
    stopWaiting();
    const running = underWay.get(key);
    if (running) {
      const isStillThere = rememberUser();
      const hasMore = !isEmpty(beyond(readDraft(form).typed, running.sent));
      await running.end;
      return hasMore && isStillThere() ? save() : null;
    }
    const { changes } = standing();
    if (isEmpty(changes)) {
      tellOutcome(form, null);
      return null;
    }
    const end = send(changes);
    underWay.set(key, { sent: changes, end });
    return end;
  }

  /** To be called when the form opens and with each answer. Also sends kept input that a closed page could not send. */
  function followRecord(): void {
    tidy();
    const isIdle = !underWay.has(keyNow()) && !waiting.has(keyNow());
    if (form.keeps && form.afterMs !== undefined && isIdle && standing().isKnown && !isEmpty(readDraft(form).typed))
      save();
  }

  function reset(): void {
    stopWaiting();
    keepTyped({});
    tellOutcome(form, null);
  }

  function change(part: PartOfFields<Fields>): void {
    // A field that a sign-out removes reports what was typed again, which has been saved already.
    if (userId() === undefined) return;
    const draft = readDraft(form);
    const over = layOver(sameFields(standing().values, part), draft.over);
    writeDraft(form, { ...draft, typed: layOver(draft.typed, part), over });
    tellOutcome(form, underWay.has(keyNow()) ? 'saving' : whileChanged);
    tidy();
    if (form.afterMs === undefined) return;
    const key = keyNow();
    const [isStillThere, isAnothers] = [rememberUser(), rememberOwner()];
    const saveOrForget = () => {
      waiting.delete(key);
      if (isStillThere()) return save();
      if (!isAnothers()) reset();
    };
    stopWaiting();
    waiting.set(key, { timer: setTimeout(saveOrForget, form.afterMs), end: saveOrForget });
  }

  return { change, save, reset, followRecord };
}

import { oneTabAtATime } from '#base/oneTabAtATime';
import { hasOwnDialog } from '#core/http/readApiError';
import { Declined } from '#core/query/Declined';
import type { Something } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import { authStore } from '#core/session/authStore';
import { hasSignedInAnew } from '#core/session/hasSignedInAnew';
import { rememberUser } from '#core/session/rememberUser';
import { beyond, isEmpty, sameFields } from './compareParts';
import type { RecordForm } from './defineForm';
import { formStanding, NOT_ANSWERED } from './formStanding';
import { NO_DRAFT, type Outcome, readDraft, readOutcome, tellOutcome, writeDraft } from './formStore';
import { layOver } from './layOver';
import type { PartOfFields } from './PartOfFields';

interface Saving {
  readonly sent: object;
  readonly end: Promise<unknown>;
}

/** A change that will be saved by itself. */
interface Waiting {
  readonly timer: ReturnType<typeof setTimeout>;
  readonly end: () => void;
}

/** By user and form. A form may leave the screen while it saves, and come back. */
const underWay = new Map<string, Saving>();
const waiting = new Map<string, Waiting>();

window.addEventListener('pagehide', () => {
  for (const { end } of waiting.values()) end();
});

const userId = () => authStore.getState().user?.id;

/** The answered function tells whether another user has come. Who has only signed out keeps what is theirs. */
function rememberOwner(): () => boolean {
  const owner = userId();
  return () => (userId() ?? owner) !== owner;
}

/** What can be done with a form, on screen or not. */
export function formDesk<Stored extends Something, Fields extends object, Answer>(
  form: RecordForm<Stored, Fields, Answer>,
) {
  /** Whoever has nothing to press sees from the first key on that their change is not saved yet. */
  const whileChanged = form.afterMs === undefined ? null : 'saving';
  const keyNow = () => `${userId()} ${form.name}`;
  const standing = () =>
    formStanding(form, queryClient.getQueryState(form.query.queryKey) ?? NOT_ANSWERED, readDraft(form));

  function keepTyped(typed: object): void {
    const draft = readDraft(form);
    writeDraft(form, { ...draft, typed, over: sameFields(draft.over, typed) });
  }

  /** What equals the record is nobody's change any more. */
  function tidy(): void {
    // What is under way may be stored in a moment, and what equals the record now is a change then.
    if (underWay.has(keyNow())) return;
    const { typed } = readDraft(form);
    const { changes } = standing();
    if (!isEmpty(beyond(typed, changes))) keepTyped(changes);
    // With nothing left to save, what was typed is stored and only the answer was lost, or it has been given up.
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
      // Tabs share what is kept, and a slow request of one must not bring back what was replaced in another.
      request: (token, sent) => {
        const request = () => form.save.request(token, sent);
        return form.keeps ? oneTabAtATime(key, request) : request();
      },
      succeeded(answer, sent) {
        // An answer that was requested before the save would arrive after it and pass for the newer one.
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
      // There is no button to press again.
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

  /** One at a time, and the newest counts. */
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

  /** With each answer. The page may have been closed before it could send what it keeps. */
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
      if (isStillThere()) save();
      else if (!isAnothers()) reset();
    };
    stopWaiting();
    waiting.set(key, { timer: setTimeout(saveOrForget, form.afterMs), end: saveOrForget });
  }

  return { change, save, reset, followRecord };
}

import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import type { Something } from '#core/query/defineQuery';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { isEmpty } from './compareParts';
import type { RecordForm } from './defineForm';
import { formDesk } from './formDesk';
import { formStanding } from './formStanding';
import { NO_DRAFT, type Outcome, storeOf } from './formStore';

/**
 * A form on screen. It shows the stored record as it is now, and over it what somebody has typed and not saved, here or
 * in another tab if the form keeps that.
 */
export function useRecordForm<Stored extends Something, Fields extends object, Answer>(
  form: RecordForm<Stored, Fields, Answer>,
) {
  const { data, dataUpdatedAt, isError } = useServiceQuery(form.query);
  const draft = useStore(storeOf(form), ({ drafts }) => drafts[form.name]) ?? NO_DRAFT;
  const state: 'idle' | Outcome = useStore(storeOf(form), ({ outcomes }) => outcomes[form.name]) ?? 'idle';
  const { isKnown, values, changes, elsewhere } = formStanding(form, { data, dataUpdatedAt }, draft);
  const { change, save, reset, followRecord } = formDesk(form);
  const follow = useEffectEvent(followRecord);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each answer
  useEffect(() => follow(), [form.name, dataUpdatedAt]);
  return {
    values,
    /** Changes some fields, also within records: `change({ channels: { email: { on: true } } })`. */
    change,
    /** Answers null when nothing was sent or taken; the user has been told then. */
    save,
    /** Forgets what was typed. */
    reset,
    isKnown,
    hasFailed: isError && !isKnown,
    /** What there is to save. */
    changes,
    isChanged: !isEmpty(changes),
    /** For `SaveStatus`. */
    state,
    /** What others have stored where the user is typing. */
    elsewhere: isEmpty(elsewhere) ? undefined : elsewhere,
  };
}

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
 * A form on screen: the stored record, and over it the unsaved input. If the form `keeps` that, input from other tabs
 * is included.
 */
export function useRecordForm<Stored extends Something, Fields extends object, Answer>(
  form: RecordForm<Stored, Fields, Answer>,
) {
  const { data, dataUpdatedAt, isError } = useServiceQuery(form.query);
  const draft = useStore(storeOf(form), ({ drafts }) => drafts[form.name]) ?? NO_DRAFT;
  const state: 'idle' | Outcome = useStore(storeOf(form), ({ outcomes }) => outcomes[form.name]) ?? 'idle';
  const { isKnown, values, changes, elsewhere } = formStanding(form, { data, dataUpdatedAt }, draft);
  const { change, save, reset, followRecord } = formDesk(form);
  const hasFailed = isError && !isKnown;
  const isChanged = !isEmpty(changes);
  const follow = useEffectEvent(followRecord);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each answer
  useEffect(() => follow(), [form.name, dataUpdatedAt]);
  return {
    values,
    /** Changes some fields, also of nested records: `change({ channels: { email: { on: true } } })`. */
    change,
    /** Resolves with null if nothing was saved. Failures have been reported then. */
    save,
    /** Drops unsaved input. */
    reset,
    isKnown,
    hasFailed,
    /** The fields that differ from the stored record. */
    changes,
    isChanged,
    /** Whether a save button can be pressed. While the record is loading, text could replace a stored one unseen. */
    canSave: isChanged && state !== 'saving' && (isKnown || hasFailed),
    /** State of saving, for `SaveStatus`. */
    state,
    /** Values that others have stored in fields that the user is editing. */
    elsewhere: isEmpty(elsewhere) ? undefined : elsewhere,
  };
}

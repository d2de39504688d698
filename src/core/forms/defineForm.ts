import type { ServiceMutation } from '#core/query/defineMutation';
import type { ServiceQuery, Something } from '#core/query/defineQuery';
import type { PartOfFields } from './PartOfFields';

/** A form over a record that the service stores. */
export interface RecordForm<Stored extends Something, Fields extends object, Answer> {
  /** With its trade, day or id: another name is another draft. */
  readonly name: string;
  readonly query: ServiceQuery<Stored>;
  /** Undefined when the answer has no such record. */
  read(stored: Stored): Partial<NoInfer<Fields>> | undefined;
  /**
   * Shown until the record is known, and where it lacks something. What isn't named here is no field of the form. The
   * fields have their types from here, so it is a constant with a type of its own.
   */
  readonly empty: Required<Fields>;
  /** Gets only what was changed. */
  readonly save: ServiceMutation<PartOfFields<NoInfer<Fields>>, Answer>;
  /** Saves by itself, so long after the last change. The mutation has `waits`, or an old figure flickers. */
  readonly afterMs?: number;
  /**
   * What was typed stays on the device until it is saved: for what somebody writes, never for secrets. If it saves by
   * itself, what a closed page could not send any more is sent when the form is opened again, be it an hour later.
   */
  readonly keeps?: boolean;
  /** The name that it goes on with once its record is created. */
  becomes?(answer: Answer): string;
}

/** A form as a record, like a query: `useRecordForm(form)` brings it on screen. */
export const defineForm = <Stored extends Something, Fields extends object, Answer>(
  form: RecordForm<Stored, Fields, Answer>,
) => form;

import type { ServiceMutation } from '#core/query/defineMutation';
import type { ServiceQuery, Something } from '#core/query/defineQuery';
import type { PartOfFields } from './PartOfFields';

/** A form for a record that the service stores. */
export interface RecordForm<Stored extends Something, Fields extends object, Answer> {
  /** Contains the trade, day or id of the record, since each name has a draft of its own. */
  readonly name: string;
  readonly query: ServiceQuery<Stored>;
  /** Finds the record in the answer; undefined if it has none. */
  read(stored: Stored): Partial<NoInfer<Fields>> | undefined;
  /**
   * Values until the record is loaded, and for fields that it lacks. A field that is missing here does not exist in the
   * form. The fields get their types from here, so use a constant with a declared type.
   */
  readonly empty: Required<Fields>;
  /** Called with the changed fields only. */
  readonly save: ServiceMutation<PartOfFields<NoInfer<Fields>>, Answer>;
  /**
   * Saves by itself, this many milliseconds after the last change. The mutation needs `waits`, or an old figure
   * flickers.
   */
  readonly afterMs?: number;
  /**
   * Keeps unsaved input on the device: for text that users write, never for secrets. If the form also saves by itself,
   * input that a closed page could not send is sent when the form is opened again, even an hour later.
   */
  readonly keeps?: boolean;
  /** The name under which the form continues once its record is created. */
  becomes?(answer: Answer): string;
}

/** Defines a form as a record, like a query. `useRecordForm(form)` shows it. */
export const defineForm = <Stored extends Something, Fields extends object, Answer>(
  form: RecordForm<Stored, Fields, Answer>,
) => form;

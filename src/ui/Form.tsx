import { type ComponentProps, type FormEvent, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { FormFaults } from './formFaults';

interface FormProps extends Omit<ComponentProps<'form'>, 'onSubmit' | 'noValidate'> {
  /** Called when all fields are valid. */
  readonly onSubmit: () => void;
}

type Control = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

const controlsOf = (form: HTMLFormElement) => [...form.querySelectorAll<Control>('input, select, textarea')];

/**
 * A form with the usual attributes (`required`, `type="email"`, `minLength` …) that shows its own errors: in the user's
 * language, below the field, until they are corrected. Submitting focuses the first invalid field. A field with an
 * `error` prop blocks the form too.
 */
export function Form({ onSubmit, children, ...rest }: FormProps) {
  const t = useTranslate();
  const [faults, setFaults] = useState<ReadonlyMap<string, string>>(new Map());

  function faultOf(control: Control): string | null {
    const { validity, type } = control;
    if (validity.valid || !control.willValidate) return null;
    if (validity.valueMissing) return t('ui.required');
    if (validity.typeMismatch) return t(type === 'url' ? 'ui.url' : 'ui.email');
    if (validity.tooShort) return t('ui.tooShort', { n: control.getAttribute('minlength') });
    // As in browsers, the `title` explains a `pattern`.
    return control.title || (validity.customError && control.validationMessage) || t('ui.wrongForm');
  }

  const faultsIn = (controls: readonly Control[]) =>
    new Map(
      controls.flatMap((control) => {
        const fault = faultOf(control);
        return fault === null ? [] : [[control.id, fault] as const];
      }),
    );

  function submit(event: FormEvent<HTMLFormElement>): void {
    event.preventDefault();
    // React events bubble from a dialog's form to the form that opened the dialog.
    event.stopPropagation();
    const controls = controlsOf(event.currentTarget);
    const found = faultsIn(controls);
    setFaults(found);
    const wrong = controls.find((control) => found.has(control.id) || control.ariaInvalid === 'true');
    if (wrong) wrong.focus();
    else onSubmit();
  }

  function checkAgain(event: FormEvent<HTMLFormElement>): void {
    if (faults.size > 0) setFaults(faultsIn(controlsOf(event.currentTarget).filter(({ id }) => faults.has(id))));
  }

  return (
    <form {...rest} noValidate onSubmit={submit} onInput={checkAgain}>
      <FormFaults value={faults}>{children}</FormFaults>
    </form>
  );
}

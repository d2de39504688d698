import { type ComponentProps, type FormEvent, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { FormFaults } from './formFaults';

interface FormProps extends Omit<ComponentProps<'form'>, 'onSubmit' | 'noValidate'> {
  /** Called once every field is right. */
  readonly onSubmit: () => void;
}

type Control = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

const controlsOf = (form: HTMLFormElement) => [...form.querySelectorAll<Control>('input, select, textarea')];

/**
 * A form whose fields say `required`, `type="email"`, `minLength` and the like, as in any form, and whose errors are
 * ours: in the user's language, below the field, gone as soon as they are mended. Sending takes the user to the first
 * of them. A field that has an `error` of its own keeps the form back too.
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
    // A pattern is explained by the title, as browsers do it.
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
    // A dialog's form that is opened from another form is drawn elsewhere, yet its event would go there too.
    event.stopPropagation();
    const controls = controlsOf(event.currentTarget);
    const found = faultsIn(controls);
    setFaults(found);
    const wrong = controls.find((control) => found.has(control.id) || control.ariaInvalid === 'true');
    if (wrong) wrong.focus();
    else onSubmit();
  }

  function lookAgain(event: FormEvent<HTMLFormElement>): void {
    if (faults.size > 0) setFaults(faultsIn(controlsOf(event.currentTarget).filter(({ id }) => faults.has(id))));
  }

  return (
    <form {...rest} noValidate onSubmit={submit} onInput={lookAgain}>
      <FormFaults value={faults}>{children}</FormFaults>
    </form>
  );
}

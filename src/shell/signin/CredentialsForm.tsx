/*
 * Renders the fields for signing in or registering and hands their values to onSubmit in one
 * object. The fields are uncontrolled: the DOM holds what is typed, and it is read through the
 * form's ref, which the parent shares. Checks that need two fields, such as equal passwords, are
 * left to the receiver of onSubmit.
 */
import type { RefObject } from 'react';
import { keptReferralCode } from '#core/session/referralCode';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';

export type Mode = 'login' | 'register';

/**
 * Values as they are sent. In login mode, confirm and referral are empty strings.
 */
export interface Typed {
  readonly email: string;
  readonly password: string;
  readonly confirm: string;
  readonly referral: string;
}

interface CredentialsFormProps {
  /** Gives access to the typed values before they are sent. */
  readonly form: RefObject<HTMLFormElement | null>;
  readonly mode: Mode;
  readonly busy: boolean;
  readonly onSubmit: (typed: Typed) => void;
}

/** Email and password stay typed when the user switches between signing in and registering. */
export function CredentialsForm({ form, mode, busy, onSubmit }: CredentialsFormProps) {
  const t = useTranslate();
  // The two extra fields exist only while this is true. Switching to login removes them with their
  // text, and the referral field then starts from the kept code again.
  const isNew = mode === 'register';
  // Read-only instead of disabled, because FormData leaves out disabled fields and their values
  // would be read as empty.
  const whileBusy = { readOnly: busy, className: busy ? 'off' : undefined };

  const submit = () => {
    const typed = new FormData(form.current ?? undefined);
    // A field that is not rendered gives null, which becomes an empty string here.
    const read = (name: string) => String(typed.get(name) ?? '');
    // Passwords keep their spaces, since these may be part of them. The other values are cleaned:
    // a referral typed as " ab12 " is sent as "AB12".
    onSubmit({
      email: read('email').trim(),
      password: read('password'),
      confirm: read('confirm'),
      referral: read('referral').trim().toUpperCase(),
    });
  };

  return (
    <Form ref={form} className="form" onSubmit={submit}>
      <Field
        {...whileBusy}
        label={t('login.fieldEmail')}
        name="email"
        type="email"
        autoComplete="username"
        placeholder={t('login.fieldEmailPlaceholder')}
        required
      />
      <Field
        {...whileBusy}
        label={t('login.fieldPassword')}
        name="password"
        type="password"
        autoComplete={isNew ? 'new-password' : 'current-password'}
        placeholder={isNew ? t('login.fieldPasswordPlaceholderRegister') : '••••••••'}
        required
        minLength={8}
      />
      {isNew && (
        <>
          <Field
            {...whileBusy}
            label={t('login.fieldConfirmPassword')}
            name="confirm"
            type="password"
            autoComplete="new-password"
            placeholder={t('login.fieldConfirmPlaceholder')}
            required
            minLength={8}
          />
          <Field
            {...whileBusy}
            className={busy ? 'lg-code off' : 'lg-code'}
            label={t('login.fieldReferral')}
            name="referral"
            autoComplete="off"
            autoCapitalize="characters"
            defaultValue={keptReferralCode()}
            placeholder={t('login.fieldReferralPlaceholder')}
            maxLength={32}
          />
        </>
      )}
      <Button type="submit" look="primary" size="big" busy={busy}>
        {isNew
          ? t(busy ? 'login.ctaCreatingAccount' : 'login.ctaRegisterLogin')
          : t(busy ? 'login.ctaProcessing' : 'login.tabLogin')}
      </Button>
    </Form>
  );
}

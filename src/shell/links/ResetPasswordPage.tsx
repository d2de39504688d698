/*
 * Lets the user type a new password twice and sends it with the token from the link. `submit`
 * checks the input and hands over to `save`, which sends it and moves `step` on. Without a token
 * there is only a warning and the link to the sign-in page. After success the form gives way to a
 * message, and `useLeaveLater` leads to the sign-in page.
 */
import { useRef, useState } from 'react';
import { confirmPasswordReset } from '#core/api/auth';
import { useTranslate } from '#i18n/useTranslate';
import { usePageTitle } from '#shell/usePageTitle';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Note } from '#ui/Note';
import { LinkPage } from './LinkPage';
import { useLeaveLater } from './useLeaveLater';
import { useLinkToken } from './useLinkToken';

const SHORTEST = 8;

/** Replaces a forgotten password. A link in an email leads here. */
export default function ResetPasswordPage() {
  const t = useTranslate();
  // Null if neither the address nor the tab's storage has a token, and also once the sign-out
  // count changes while the page is open. The form disappears then.
  const [token, forgetToken] = useLinkToken();
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const [problem, setProblem] = useState<string | null>(null);
  // Goes from typing to busy and then to done, or back to typing after a failure. The fields are
  // read-only while busy, so they keep showing the password that was sent.
  const [step, setStep] = useState<'typing' | 'busy' | 'done'>('typing');
  // Kept beside `step` because a ref changes at once, while a state is seen only after the next
  // render. Two submits in quick succession would both find the step at typing.
  const isSending = useRef(false);
  usePageTitle(t('resetPassword.title'));
  // The two seconds start when the step becomes done, which leaves time to read the message.
  useLeaveLater(step === 'done', 2000);

  const save = async (link: string) => {
    if (isSending.current) return;
    isSending.current = true;
    setStep('busy');
    try {
      await confirmPasswordReset({ token: link, new_password: password });
      // Forgotten only after success, so a failed attempt can be repeated, even after a reload.
      forgetToken();
      setStep('done');
    } catch {
      // Any rejection ends here with the same message, whatever its cause. The typed passwords
      // stay in the fields.
      setProblem(t('resetPassword.invalidToken'));
      setStep('typing');
    }
    // Reached after success and failure alike, since the catch does not throw again. Otherwise a
    // failed attempt would block the next one.
    isSending.current = false;
  };

  const submit = () => {
    // Takes away the previous message. If a check below fails, its message wins, because React
    // applies both updates together in order.
    setProblem(null);
    // Length comes first: "abc" typed twice is too short, while two different entries of eight
    // characters reach the comparison. Only the first failing check is reported.
    if (password.length < SHORTEST) setProblem(t('resetPassword.tooShort'));
    else if (password !== repeated) setProblem(t('resetPassword.mismatch'));
    else if (token) save(token);
  };

  return (
    <LinkPage title={t('resetPassword.title')}>
      {step === 'done' && (
        <Note tone="ok" role="status">
          {t('resetPassword.success')}
        </Note>
      )}
      {!token && (
        <Note tone="warn" role="alert">
          {t('resetPassword.incomplete')}
        </Note>
      )}
      {token && step !== 'done' && (
        <>
          <p className="f2">{t('resetPassword.body')}</p>
          {problem && (
            <Note tone="bad" role="alert">
              <span className="vh">✗ </span>
              {problem}
            </Note>
          )}
          <form
            className="form"
            noValidate
            onSubmit={(event) => {
              // Keeps the browser from submitting the form itself, which would reload the page.
              event.preventDefault();
              submit();
            }}
          >
            <Field
              label={t('resetPassword.newPh')}
              type="password"
              autoComplete="new-password"
              value={password}
              onChange={(event) => setPassword(event.currentTarget.value)}
              readOnly={step === 'busy'}
              autoFocus
            />
            <Field
              label={t('resetPassword.confirmPh')}
              type="password"
              autoComplete="new-password"
              value={repeated}
              onChange={(event) => setRepeated(event.currentTarget.value)}
              readOnly={step === 'busy'}
            />
            <Button
              type="submit"
              look="primary"
              size="big"
              busy={step === 'busy'}
              disabled={password === '' || repeated === ''}
            >
              {step === 'busy' ? '…' : t('resetPassword.submit')}
            </Button>
          </form>
        </>
      )}
      <a className="link" href="/login">
        {t('resetPassword.toLogin')}
      </a>
    </LinkPage>
  );
}

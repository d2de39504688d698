import { useTranslate } from '#i18n/useTranslate';
import type { Mode } from './CredentialsForm';

interface MetaLineProps {
  readonly mode: Mode;
  readonly onReset: () => void;
}

/** Below the form: the way to a new password, or what a newcomer agrees to. */
export function MetaLine({ mode, onReset }: MetaLineProps) {
  const t = useTranslate();
  if (mode === 'login')
    return (
      <p className="lg-meta">
        {t('login.metaForgotPassword')}{' '}
        <button type="button" className="link" onClick={onReset}>
          {t('login.metaReset')}
        </button>
      </p>
    );
  return (
    <p className="lg-meta">
      <span>{t('login.metaAgreePrefix')}</span>
      <a className="link" href={t('login.metaTermsHref')} target="_blank" rel="noreferrer">
        {t('login.metaTerms')}
      </a>{' '}
      &{' '}
      <a className="link" href={t('login.metaPrivacyHref')} target="_blank" rel="noreferrer">
        {t('login.metaPrivacy')}
      </a>
    </p>
  );
}

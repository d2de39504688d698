import { useTranslate } from '#i18n/useTranslate';
import { ExternalLink } from '#ui/ExternalLink';
import type { Mode } from './CredentialsForm';

interface MetaLineProps {
  readonly mode: Mode;
  readonly onReset: () => void;
}

/** Line below the form: a link to reset the password, or the terms that a new user agrees to. */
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
      <ExternalLink className="link" href={t('login.metaTermsHref')}>
        {t('login.metaTerms')}
      </ExternalLink>{' '}
      &{' '}
      <ExternalLink className="link" href={t('login.metaPrivacyHref')}>
        {t('login.metaPrivacy')}
      </ExternalLink>
    </p>
  );
}

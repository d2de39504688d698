import { useTranslate } from '#i18n/useTranslate';
import { SiteLink } from '#ui/SiteLink';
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
      <SiteLink className="link" page="terms">
        {t('login.metaTerms')}
      </SiteLink>{' '}
      &{' '}
      <SiteLink className="link" page="privacy">
        {t('login.metaPrivacy')}
      </SiteLink>
    </p>
  );
}

import { useTranslate } from '#i18n/useTranslate';
import { Logo } from '#ui/Logo';
import './opening.css';

/** Stands where the application will be while it is being opened. It shows itself only when that takes a while. */
export function Opening() {
  const t = useTranslate();
  return (
    <div className="opening" role="status">
      <Logo />
      <span className="vh">{t('frame.opening')}</span>
    </div>
  );
}

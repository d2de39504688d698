import { useTranslate } from '#i18n/useTranslate';
import { Logo } from '#ui/Logo';
import './opening.css';

/** Placeholder while the application opens. Appears only if that takes a while. */
export function Opening() {
  const t = useTranslate();
  return (
    <div className="opening" role="status">
      <Logo />
      <span className="vh">{t('frame.opening')}</span>
    </div>
  );
}

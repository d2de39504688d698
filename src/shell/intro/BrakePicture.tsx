/*
 * Draws two captioned figures with a rule between them: two boxes, one above the other, marked as
 * on, and a tall box with a stroke across it, marked as off. The drawings are hidden from screen
 * readers, so the translated captions have to carry the meaning.
 */
import { useTranslate } from '#i18n/useTranslate';

/** Shows that the service keeps running while the phone is off. */
export function BrakePicture() {
  const t = useTranslate();
  return (
    <div className="intro-brake">
      <figure>
        <svg viewBox="0 0 96 96" aria-hidden="true">
          <rect x="8" y="14" width="80" height="30" rx="4" />
          <rect x="8" y="52" width="80" height="30" rx="4" />
          <path d="M22 29h0M22 67h0M52 29h24M52 67h24" />
        </svg>
        <figcaption className="on">{t('intro.s3.rem')}</figcaption>
      </figure>
      <hr />
      <figure className="off">
        <svg viewBox="0 0 96 96" aria-hidden="true">
          <rect x="28" y="8" width="40" height="80" rx="6" />
          <path d="M44 78h8M14 82 82 14" />
        </svg>
        <figcaption>{t('intro.s3.hp')}</figcaption>
      </figure>
    </div>
  );
}

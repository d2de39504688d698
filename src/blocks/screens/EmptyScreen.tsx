import { useTranslate } from '#i18n/useTranslate';
import './emptyScreen.css';

/** A screen that has nothing to show yet but its name. */
export function EmptyScreen({ name }: { readonly name: string }) {
  const t = useTranslate();
  return (
    <section className="empty-screen">
      <h1>{name}</h1>
      <p>{t('frame.nothingYet')}</p>
    </section>
  );
}

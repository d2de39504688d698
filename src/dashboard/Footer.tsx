import { BUILD_ID, PRODUCT_SITE } from '#base/settings';
import { isNativeApp } from '#core/phone/nativeBridge';
import { useTranslate } from '#i18n/useTranslate';
import { ExternalLink } from '#ui/ExternalLink';
import { Logo } from '#ui/Logo';
import './footer.css';

/** Names of the links. Each is a text key, and with "Href" behind it the key of its page in the user's language. */
const PAGES = ['guide', 'faq', 'help', 'telegram', 'unduh', 'terms', 'privacy'];

/** The phone application does not offer its own download. */
const pages = () => (isNativeApp() ? PAGES.filter((page) => page !== 'unduh') : PAGES);

/** Footer with help, terms and the risk notice. */
export function Footer() {
  const t = useTranslate();
  const addressOf = (page: string) => PRODUCT_SITE + t(`foot.${page}Href`);
  return (
    <footer className="app-footer">
      <div className="line">
        <Logo />
        <span className="n end">
          {t('foot.build')} {BUILD_ID}
        </span>
      </div>
      <nav aria-label={t('foot.navAria')}>
        {pages().map((page) => (
          <ExternalLink key={page} className="link" href={addressOf(page)}>
            {t(`foot.${page}`)}
          </ExternalLink>
        ))}
      </nav>
      <p>
        {t('foot.risk')}{' '}
        <ExternalLink className="link" href={addressOf('disclaimer')}>
          {t('foot.disclaimer')}
        </ExternalLink>
      </p>
      <p className="n">© {new Date().getFullYear()} Corvane</p>
    </footer>
  );
}

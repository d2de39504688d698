import { BUILD_ID } from '#base/settings';
import { isNativeApp } from '#core/phone/nativeBridge';
import { useTranslate } from '#i18n/useTranslate';
import { Logo } from '#ui/Logo';
import { SiteLink } from '#ui/SiteLink';
import './footer.css';

/** Pages of the website. Each is also the text key of its link. */
const PAGES = ['guide', 'faq', 'help', 'telegram', 'unduh', 'terms', 'privacy'];

/** The phone application does not offer its own download. */
const pages = () => (isNativeApp() ? PAGES.filter((page) => page !== 'unduh') : PAGES);

/** Footer with help, terms and the risk notice. */
export function Footer() {
  const t = useTranslate();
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
          <SiteLink key={page} className="link" page={page}>
            {t(`foot.${page}`)}
          </SiteLink>
        ))}
      </nav>
      <p>
        {t('foot.risk')}{' '}
        <SiteLink className="link" page="disclaimer">
          {t('foot.disclaimer')}
        </SiteLink>
      </p>
      <p className="n">© {new Date().getFullYear()} Corvane</p>
    </footer>
  );
}

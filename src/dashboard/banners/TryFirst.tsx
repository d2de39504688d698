/*
 * Renders a panel of four things to try for users who are known to have no exchange key, and
 * nothing for anyone else. Three of them switch to another tab through onNav, and the calculators
 * open as an external link. The user can dismiss the panel, which is remembered under a key of its
 * own.
 */
import { Bell, CirclePlay, KeyRound, Sigma } from 'lucide-react';
import { PRODUCT_SITE } from '#base/settings';
import { useDismissal } from '#base/useDismissal';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ExternalLink } from '#ui/ExternalLink';
import { type Drawing, Icon } from '#ui/Icon';
import { PanelHead } from '#ui/PanelHead';
import './tryFirst.css';

const CALCULATORS = `${PRODUCT_SITE}/kalkulator/`;

/** Suggestions for users without an exchange key. */
export function TryFirst({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const keys = useServiceQuery(credentialsQuery()).data?.items;
  // The key identifies the dismissal. Under a different key, an earlier dismissal would no longer
  // be found.
  const { isDismissed, dismiss } = useDismissal({ key: 'cv.cobaTanpaKunci.tutup' });
  // Compares with 0 instead of testing for a falsy length, because the length is undefined until
  // the keys are known. An empty list shows the panel; a loading or failed request without data
  // keeps it hidden, so users with keys don't see it flash.
  if (isDismissed || keys?.length !== 0) return null;
  return (
    <section className="try-first">
      <PanelHead
        title={t('dash.coba.title')}
        end={
          <Button look="quiet" size="sm" onClick={dismiss}>
            {t('dash.coba.nanti')}
          </Button>
        }
      >
        <span className="mu">{t('dash.coba.sub')}</span>
      </PanelHead>
      <div className="ways">
        <button type="button" onClick={() => onNav('Trade', 'chart')}>
          <Way name="replay" icon={CirclePlay} />
        </button>
        <ExternalLink href={CALCULATORS}>
          <Way name="kalk" icon={Sigma} />
        </ExternalLink>
        <button type="button" onClick={() => onNav('Alerts')}>
          <Way name="alert" icon={Bell} />
        </button>
        <button type="button" className="first" onClick={() => onNav('API Keys')}>
          <Way name="kunci" icon={KeyRound} />
        </button>
      </div>
    </section>
  );
}

/**
 * The name is the stem of two translation keys: alert gives dash.coba.alert and
 * dash.coba.alertDesc. A new way needs both. It returns only the content, so the caller supplies
 * the button or link around it.
 */
function Way({ name, icon }: { readonly name: string; readonly icon: Drawing }) {
  const t = useTranslate();
  return (
    <>
      <Icon of={icon} size="l" />
      <span>
        <b>{t(`dash.coba.${name}`)}</b>
        <span className="sm mu">{t(`dash.coba.${name}Desc`)}</span>
      </span>
    </>
  );
}

import { useTranslate } from '#i18n/useTranslate';
import { ExternalLink } from '#ui/ExternalLink';

const MAKER = 'https://www.tradingview.com/';

/** The licence of `lightweight-charts` requires its notice where everybody who sees a chart can read it. */
export function KitNotice() {
  const t = useTranslate();
  return (
    <p className="notice">
      TradingView Lightweight Charts™ Copyright (c) 2025 TradingView, Inc.{' '}
      <ExternalLink href={MAKER}>{MAKER}</ExternalLink>{' '}
      <a href="/licenses.txt" target="_blank" rel="noopener">
        {t('chartCard.licenses')}
      </a>
    </p>
  );
}

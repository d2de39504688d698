import { useTranslate } from '#i18n/useTranslate';

const MAKER = 'https://www.tradingview.com/';

/** The licence of the charting kit wants its notice where everybody who sees a chart can read it. */
export function KitNotice() {
  const t = useTranslate();
  return (
    <p className="notice">
      TradingView Lightweight Charts™ Copyright (c) 2025 TradingView, Inc.{' '}
      <a href={MAKER} target="_blank" rel="noopener">
        {MAKER}
      </a>{' '}
      <a href="/licenses.md" target="_blank" rel="noopener">
        {t('chartCard.licenses')}
      </a>
    </p>
  );
}

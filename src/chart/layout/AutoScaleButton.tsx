import { useMarketScene } from '#chart/MarketScene';
import { useTranslate } from '#i18n/useTranslate';
import './autoScaleButton.css';

interface AutoScaleButtonProps {
  /** In place of fitting from now on. */
  readonly onFit?: () => void;
}

/** In the corner under the price scale, where dragging has ended the automatic fit. */
export function AutoScaleButton({ onFit }: AutoScaleButtonProps) {
  const t = useTranslate();
  const { host } = useMarketScene();
  return (
    <button
      type="button"
      className="auto-scale-btn"
      title={t('chartCard.autoScaleTitle')}
      onClick={onFit ?? (() => host.priceScale({ isAuto: true }))}
    >
      {t('chartCard.autoScaleBtn')}
    </button>
  );
}

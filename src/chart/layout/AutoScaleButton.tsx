import { useMarketScene } from '#chart/MarketScene';
import { useTranslate } from '#i18n/useTranslate';
import './autoScaleButton.css';

interface AutoScaleButtonProps {
  /** Called instead of fitting the visible prices. */
  readonly onFit?: () => void;
}

/** Turns the automatic fit of the price scale on again, after the user has dragged the scale. */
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

import { useChartScene } from '#chart/ChartScene';
import { useTranslate } from '#i18n/useTranslate';
import './autoScaleButton.css';

/** In the corner under the price scale, where dragging has ended the automatic fit. */
export function AutoScaleButton() {
  const t = useTranslate();
  const { host } = useChartScene();
  return (
    <button
      type="button"
      className="auto-scale-btn"
      title={t('chartCard.autoScaleTitle')}
      onClick={() => host.priceScale({ isAuto: true })}
    >
      {t('chartCard.autoScaleBtn')}
    </button>
  );
}

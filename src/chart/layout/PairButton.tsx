/*
 * Shows the pair and the exchange of the candles on a button that opens the pair picker. The
 * choice goes straight to `onSelectSymbol`; this component keeps only whether the picker is open.
 */
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { PairPicker } from '#blocks/pair-picker/PairPicker';
import { useChartScene } from '#chart/ChartScene';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';

interface PairButtonProps {
  /**
   * Receives the picked symbol. The shown pair comes from the scene, so the button changes only
   * when the scene does.
   */
  readonly onSelectSymbol: (symbol: string) => void;
}

export function PairButton({ onSelectSymbol }: PairButtonProps) {
  const t = useTranslate();
  const { pair, exchange } = useChartScene();
  // The button only sets this to true, and the picker resets it through `onClose`. The picker
  // stays rendered while closed and is told its state by `open`.
  const [open, setOpen] = useState(false);
  return (
    <>
      <button
        type="button"
        className="pair-btn"
        title={t('chartCard.pickPairTitle')}
        aria-haspopup="dialog"
        aria-expanded={open}
        onClick={() => setOpen(true)}
      >
        <CoinIcon symbol={pair.base} alt="" style={{ background: `linear-gradient(135deg, ${pair.c1}, ${pair.c2})` }} />
        <b>{pair.base}USDT</b>
        {exchange && (
          <span
            className="tag where-wide"
            title={t('chartCard.chartDataSourceTitle', { exchange: exchangeDisplayName(exchange) })}
          >
            {exchange.toUpperCase().replaceAll('_', ' ')}
          </span>
        )}{' '}
        <small className="where-wide">{t('chartCard.perpetual')}</small>
        <Icon of={ChevronDown} size="s" />
      </button>
      <PairPicker open={open} onClose={() => setOpen(false)} onSelect={onSelectSymbol} activeSymbol={pair.sym} />
    </>
  );
}

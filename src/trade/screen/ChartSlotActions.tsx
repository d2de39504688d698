import { ArrowLeftRight, Columns2, Link, Square, X } from 'lucide-react';
import type { ChartSlot } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import type { SecondChart } from './useSecondChart';

interface ChartSlotActionsProps {
  /** The chart in whose toolbar they stand. */
  readonly slot: ChartSlot;
  readonly second: SecondChart;
  readonly mainSymbol: string;
  readonly showPair: (symbol: string) => void;
}

/** Which of two charts is traded, which follows the other, and which goes. */
export function ChartSlotActions({ slot, second, mainSymbol, showPair }: ChartSlotActionsProps) {
  const t = useTranslate();
  const isSecondTraded = second.tradedSlot === 'kedua';

  /** Whichever chart goes, the traded pair stays in sight. */
  function closeChart(): void {
    if (slot === 'utama' || isSecondTraded) {
      showPair(second.symbol);
      second.setSymbol(mainSymbol);
    }
    second.trade('utama');
    second.show(false);
  }

  if (slot === 'kedua') {
    return (
      <>
        {!isSecondTraded && (
          <>
            <IconButton
              icon={ArrowLeftRight}
              label={t('tradeScreen.jadikanUtama')}
              onClick={() => second.trade('kedua')}
            />
            <IconButton icon={Link} label={t('tradeScreen.ikutiUtama')} onClick={() => second.setSymbol(mainSymbol)} />
          </>
        )}
        <IconButton icon={X} label={t('tradeScreen.tutupChartKedua')} onClick={closeChart} />
      </>
    );
  }
  return (
    <>
      <IconButton
        icon={second.isShown ? Columns2 : Square}
        label={t(second.isShown ? 'tradeScreen.satuChart' : 'tradeScreen.duaChart')}
        pressed={second.isShown}
        onClick={() => second.show(!second.isShown)}
      />
      {isSecondTraded && (
        <>
          <IconButton
            icon={ArrowLeftRight}
            label={t('tradeScreen.jadikanUtama')}
            onClick={() => second.trade('utama')}
          />
          <IconButton icon={Link} label={t('tradeScreen.ikutiKedua')} onClick={() => showPair(second.symbol)} />
        </>
      )}
      {second.isShown && <IconButton icon={X} label={t('tradeScreen.tutupChartUtama')} onClick={closeChart} />}
    </>
  );
}

import { ArrowLeftRight, Columns2, Link, Square, X } from 'lucide-react';
import { useStore } from 'zustand';
import { type ChartSlot, replayStore } from '#core/stores/replayStore';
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
  const replayOwner = useStore(replayStore, ({ pemilik }) => pemilik);
  /** The chart that the other one can follow: a replay's, or else the traded one. */
  const isSecondLeading = (replayOwner ?? second.tradedSlot) === 'kedua';

  function showSecond(isShown: boolean): void {
    if (!isShown && replayOwner === 'kedua') replayStore.getState().exit();
    second.show(isShown);
  }
  /** Whichever chart goes, the traded pair stays in sight. */
  function closeChart(): void {
    if (slot === 'utama') replayStore.getState().exit();
    if (slot === 'utama' || isSecondTraded) {
      showPair(second.symbol);
      second.setSymbol(mainSymbol);
    }
    second.trade('utama');
    showSecond(false);
  }
  /** A replay of the same pair moves over; another pair's would stand beside the wrong orders. */
  function leadWithSecond(): void {
    const { active, simbol, exit, mintaSerahTerima } = replayStore.getState();
    if (active && simbol === second.symbol) {
      mintaSerahTerima('kedua');
      return;
    }
    if (active) exit();
    second.trade('kedua');
  }

  if (slot === 'kedua') {
    return (
      <>
        {!isSecondLeading && (
          <>
            <IconButton icon={ArrowLeftRight} label={t('tradeScreen.jadikanUtama')} onClick={leadWithSecond} />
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
        onClick={() => showSecond(!second.isShown)}
      />
      {second.isShown && isSecondLeading && (
        <>
          {replayOwner !== 'kedua' && (
            <IconButton
              icon={ArrowLeftRight}
              label={t('tradeScreen.jadikanUtama')}
              onClick={() => second.trade('utama')}
            />
          )}
          <IconButton icon={Link} label={t('tradeScreen.ikutiKedua')} onClick={() => showPair(second.symbol)} />
        </>
      )}
      {second.isShown && <IconButton icon={X} label={t('tradeScreen.tutupChartUtama')} onClick={closeChart} />}
    </>
  );
}

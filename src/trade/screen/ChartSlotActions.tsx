import { ArrowLeftRight, Columns2, Link, Square, X } from 'lucide-react';
import { useStore } from 'zustand';
import { type ChartSlot, replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import type { SecondChart } from './useSecondChart';

interface ChartSlotActionsProps {
  /** The chart whose toolbar has these buttons. */
  readonly slot: ChartSlot;
  readonly second: SecondChart;
  readonly mainSymbol: string;
  readonly showPair: (symbol: string) => void;
}

/** Buttons for two charts: to trade one, to let it follow the other, and to close it. */
export function ChartSlotActions({ slot, second, mainSymbol, showPair }: ChartSlotActionsProps) {
  const t = useTranslate();
  const isSecondTraded = second.tradedSlot === 'kedua';
  const replayOwner = useStore(replayStore, ({ owner }) => owner);
  /** Whether the second chart leads and the main one can follow: it has the replay, or without one it is traded. */
  const isSecondLeading = (replayOwner ?? second.tradedSlot) === 'kedua';

  function showSecond(isShown: boolean): void {
    if (!isShown && replayOwner === 'kedua') replayStore.getState().exit();
    second.show(isShown);
  }
  /** The main chart remains. It takes over the second pair if that is traded, or if the main one was closed. */
  function closeChart(): void {
    if (slot === 'utama') replayStore.getState().exit();
    if (slot === 'utama' || isSecondTraded) {
      showPair(second.symbol);
      second.setSymbol(mainSymbol);
    }
    second.trade('utama');
    showSecond(false);
  }
  /** A replay of the second chart's pair moves there. Another one ends: it would be beside the wrong orders. */
  function leadWithSecond(): void {
    const { active, symbol, exit, askToTakeOver } = replayStore.getState();
    if (active && symbol === second.symbol) {
      askToTakeOver('kedua');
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

/*
 * Puts the practice account on a chart, depending on where the chart's bars come from. Live bars
 * get nothing, bars of origin 'replay' get draggable lines and marks, and other origins get fixed
 * lines alone. The two inner components draw nothing themselves: they read the stores and pass
 * memoized arrays to the chart hooks.
 */
import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { createExitFit } from '#chart/lines/createExitFit';
import { usePriceLines } from '#chart/lines/usePriceLines';
import { useMarks } from '#chart/marks/useMarks';
import { useOnHost } from '#chart/useOnHost';
import { tradeAlongReplay } from '#chart-tools/practice/tradeAlongReplay';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { practiceLines } from './practiceLines';
import { practiceMarks } from './practiceMarks';

/** The practice account on a chart that shows or follows the replay. */
export function ChartPractice() {
  const { host } = useChartScene();
  const origin = useSyncExternalStore(host.bars.onChange, () => host.bars.origin);
  const isOwner = origin === 'replay';
  useEffect(() => {
    // Only the chart that owns the replay starts the trading, not those that follow it.
    if (isOwner) tradeAlongReplay();
  }, [isOwner]);
  return (
    <>
      {origin !== 'live' && <PracticeLines isFixed={!isOwner} />}
      {isOwner && <PracticeMarks />}
    </>
  );
}

function PracticeLines({ isFixed }: { readonly isFixed: boolean }) {
  const entryTitle = useTranslate()('chartCard.garisMasuk');
  const { account, draftEntry: entry, draftSl: sl, draftTp: tp } = useStore(practiceStore);
  // The engine changes positions in place, so new lines need a new account object or a changed
  // draft.
  const lines = useMemo(
    () => (account ? practiceLines(account, { entry, sl, tp }, entryTitle) : []),
    [account, entry, sl, tp, entryTitle],
  );
  // A line without `drop` cannot be dragged.
  usePriceLines(
    useMemo(() => (isFixed ? lines.map((line) => ({ ...line, drop: undefined })) : lines), [lines, isFixed]),
  );
  const fit = useOnHost(createExitFit);
  // This takes the lines before `drop` is removed, so a chart with fixed lines passes on the same
  // prices as the owner.
  useEffect(() => fit?.show(lines.flatMap(({ price, drop }) => (drop ? price : []))), [fit, lines]);
  return null;
}

function PracticeMarks() {
  const account = useStore(practiceStore, (state) => state.account);
  const history = useStore(replayStore, (state) => state.history);
  useMarks(useMemo(() => (account && history ? practiceMarks(account, history.candles) : []), [account, history]));
  return null;
}

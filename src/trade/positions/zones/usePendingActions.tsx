/*
 * Puts a question to the user before a waiting zone is cancelled or a signal is traded, and runs
 * the service mutation only after a yes. Executing first fetches the signals again, so that the
 * question shows current figures, and then checks that the user hasn't moved on meanwhile. `turns`
 * links the actions: both of them raise it, and so can the component through `turnElsewhere`. That
 * component must also render `confirmDangerHost`, which comes from the same hook as `confirm`.
 */
import { useRef } from 'react';
import { answerWithin } from '#base/answerWithin';
import { isRecent } from '#base/isRecent';
import { MOST_THOUGHT_MS } from '#base/oneGo';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { executePendingSignalMutation } from '#core/data/signals';
import { useZoneWatchActions } from '#core/data/useZoneWatchActions';
import { cancelZoneMutation, zonesQuery } from '#core/data/zones';
import { formatPrice } from '#core/format/prices';
import { queryClient } from '#core/query/queryClient';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { bandText } from './bandText';
import { targetsText } from './targetsText';

/** Whoever wants to trade now is not kept waiting by a list. */
const PATIENCE_MS = 3_000;

/** What can be done with waiting zones and signals, after a question where it trades or deletes. */
export function usePendingActions() {
  const t = useTranslate();
  const { confirm, confirmDangerHost } = useConfirmDanger();
  const cancelling = useServiceMutation(cancelZoneMutation);
  const executing = useServiceMutation(executePendingSignalMutation);
  const watches = useZoneWatchActions();
  /** Counts what the user has turned to. */
  const turns = useRef(0);
  // A ref and not state: raising it draws nothing again, and an `execute` that is still waiting
  // reads the newest count, not the one from its own render.
  const turnElsewhere = () => {
    turns.current += 1;
  };

  async function cancel(zone: Zone): Promise<void> {
    const { id, kind, symbol, direction } = zone;
    // An `execute` that is still waiting for its fetch gives up because of this. Say it noted turn
    // 1: this makes the count 2, and it returns without asking.
    turnElsewhere();
    const isConfirmed = await confirm({
      title: t(kind === 'zone' ? 'positionsCard.confirmCancelZoneTitle' : 'positionsCard.confirmCancelSignalTitle'),
      pair: symbol,
      side: toDirection(direction),
      fields: [{ k: t('positionsCard.colRange'), v: bandText(zone) }],
      consequences: [t('positionsCard.confirmCancelZoneConsequence')],
      confirmLabel: t('positionsCard.confirmCancelPending'),
      cancelLabel: t('positionsCard.confirmBackLabel'),
    });
    if (isConfirmed) cancelling.run(id);
  }

  async function execute(listed: Zone): Promise<void> {
    turnElsewhere();
    // Noted after the raise, so it is this call's own number. A second click on Execute raises the
    // count again, and only the later call goes on to ask.
    const turn = turns.current;
    // The service trades the signal as it is now. Another tab or device may have changed it since it was listed.
    const asked = queryClient.fetchQuery({ ...zonesQuery({ kind: 'signal' }), staleTime: 0 });
    // Without a usable answer, the lookup below falls back to the signal as it was listed. The
    // same happens if the answer has no signal with this id.
    const signals = await answerWithin(PATIENCE_MS, asked);
    // Whoever is answering another question by now would answer this one in its place.
    if (turn !== turns.current) return;
    const signal = signals?.items?.find(({ id }) => id === listed.id) ?? listed;
    const { id, symbol, exchange, direction, leverage, entry, sl, now_price } = signal;
    const side = toDirection(direction);
    // Taken after the fetch, so that up to three seconds of waiting for the service don't count as
    // the user's time to think.
    const askedAt = Date.now();
    const isConfirmed = await confirm({
      title: t('positionsCard.confirmExecuteTitle'),
      pair: symbol,
      side,
      fields: [
        { k: t('positionsCard.kvExchange'), v: exchange },
        { k: t('positionsCard.confirmFieldMode'), v: 'LIVE' },
        { k: t('positionsCard.confirmFieldDirection'), v: direction, tone: side },
        { k: t('positionsCard.confirmFieldLeverage'), v: `${leverage || 1}×` },
        { k: t('positionsCard.confirmFieldEntryPlan'), v: formatPrice(entry) },
        { k: t('positionsCard.confirmFieldSl'), v: formatPrice(sl), tone: 'danger' },
        { k: t('positionsCard.confirmFieldTp'), v: targetsText(signal) },
        {
          k: t('positionsCard.confirmFieldNowPrice'),
          v: <LiveFigure pair={symbol} exchange={exchange} known={now_price} />,
        },
      ],
      consequences: [t('positionsCard.confirmExecuteConsequence1'), t('positionsCard.confirmExecuteConsequence2')],
      confirmLabel: t('positionsCard.confirmExecuteLabel'),
    });
    if (!isConfirmed) return;
    // A yes that comes too long after the question sends nothing, because the figures it was based
    // on may have moved. The user gets a warning and has to start again.
    if (isRecent(askedAt, MOST_THOUGHT_MS)) executing.run(id);
    else toast.warning(t('orderPanel.orderHeldUp'));
  }

  return {
    turnElsewhere,
    cancel,
    isCancelling: cancelling.pending,
    execute,
    isExecuting: executing.pending,
    /** Has the user told when the price comes near. */
    watch: ({ id, symbol: pair, exchange, zone_low: low, zone_high: high }: Zone) =>
      watches.create({ pair, exchange, low, high, source: 'pending_zone', sourceRef: id }),
    isWatching: watches.isPending,
    confirmDangerHost,
  };
}

export type PendingActions = ReturnType<typeof usePendingActions>;

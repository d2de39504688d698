/*
 * Lists two kinds of trouble with limit orders as notices. Orders still waiting whose placing has
 * failed come from the caller's list and can't be dismissed; orders given up come from a query of
 * their own and can. Dismissed ids are held in state for this component and saved as well, so that
 * they are known when it is mounted again.
 */
import { X } from 'lucide-react';
import { useState } from 'react';
import { rejectedLimitsQuery } from '#core/data/trading/orders';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { loadDismissedLimits, saveDismissedLimits } from './dismissedLimits';
import { RefusalNotice } from './RefusalNotice';

/** Number of notices about given-up orders. More follow when one is dismissed. */
const MOST_SHOWN = 5;

/** Notices about limit orders that a bot fails to place, and those that it gave up. */
export function LimitFailureBanners({ orders }: { readonly orders: readonly ListedOrder[] }) {
  // A missing count becomes NaN, which is not above 0, so such an order gets no notice. Settling
  // orders are left out even if they carry a count.
  const failing = orders.filter((order) => !order.settling && order.bot_managed && Number(order.pasang_gagal_n) > 0);
  return (
    <>
      {failing.map((order) => (
        <FailingLimit key={order.id} order={order} />
      ))}
      <GivenUpLimits />
    </>
  );
}

function FailingLimit({ order }: { readonly order: ListedOrder }) {
  const t = useTranslate();
  // The defaults replace undefined only. An absent cap becomes null, so one check covers both ways
  // of having no limit on attempts.
  const { pair, exchange, pasang_gagal_n: n = 0, pasang_gagal_cap: cap = null } = order;
  // With a cap of 5 and 3 failures, 2 attempts are left. With 6 failures the difference of -1 is
  // raised to 0, which selects the text for used-up attempts. Without a cap there is nothing to
  // count down, and the line is left out.
  const left = cap === null ? null : Math.max(0, cap - n);
  return (
    <RefusalNotice
      title={
        cap === null
          ? t('positionsCard.tolakPendingTitleTanpaCap', { pair, n })
          : t('positionsCard.tolakPendingTitle', { pair, n, cap })
      }
      exchange={exchange}
      reason={order.pasang_gagal_sebab}
      quote={order.pasang_gagal_kutipan}
      hasHint
    >
      {left !== null &&
        (left > 0 ? t('positionsCard.tolakRetry', { count: left }) : t('positionsCard.tolakRetryHabis'))}
    </RefusalNotice>
  );
}

function GivenUpLimits() {
  const t = useTranslate();
  const { data } = useServiceQuery(rejectedLimitsQuery());
  // The function itself is passed, not its result, so the saved ids are read on the first render
  // and not on each one.
  const [dismissed, setDismissed] = useState(loadDismissedLimits);

  function dismiss(id: string): void {
    // Another tab may have dismissed others since.
    const ids = new Set([...loadDismissedLimits(), ...dismissed]);
    // Moved to the end, so that it is kept the longest.
    ids.delete(id);
    // A Set keeps insertion order, and adding an id it already has wouldn't move it. With a and b
    // saved and a and c in state, dismissing b gives a, c, b.
    ids.add(id);
    setDismissed(ids);
    saveDismissedLimits(ids);
  }

  // Dismissed ones are removed before the cut, otherwise they would take up places. Of 7 notices
  // with 1 dismissed, 5 are shown and the sixth moves up at the next dismissal.
  const shown = (data?.data ?? []).filter(({ id }) => !dismissed.has(id)).slice(0, MOST_SHOWN);
  return shown.map(({ id, pair, exchange, pasang_gagal_n: n = 0, pasang_gagal_sebab, pasang_gagal_kutipan }) => (
    <RefusalNotice
      key={id}
      title={t('positionsCard.tolakClosedTitle', { pair })}
      detail={t('positionsCard.tolakClosedBody', { n })}
      exchange={exchange}
      reason={pasang_gagal_sebab}
      quote={pasang_gagal_kutipan}
      hasHint
      end={<IconButton icon={X} label={t('positionsCard.tolakDismiss', { pair })} onClick={() => dismiss(id)} />}
    >
      {t('positionsCard.tolakClosedNext')}
    </RefusalNotice>
  ));
}

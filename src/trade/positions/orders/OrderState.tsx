/*
 * Sums up where an order stands, in one cell. A settling order shows just its type and a waiting
 * tag. Otherwise the type is followed by the expiry, if there is one, and for orders managed by a
 * bot by whether the limit rests on the exchange or is still queued, and by a count of failed
 * attempts. The countdown is a component of its own, so its ticking doesn't render the rest.
 */
import { Hourglass } from 'lucide-react';
import { type ReactNode, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import { useTranslate } from '#i18n/useTranslate';
import type { IsoTime } from '#records/units';
import { Dot } from '#ui/Dot';
import { Icon } from '#ui/Icon';
import { Tag } from '#ui/Tag';
import { orderExpiryLabel } from './orderExpiryLabel';

/** Type of an order, when it expires, and whether it is on the exchange yet. */
export function OrderState({ order }: { readonly order: ListedOrder }) {
  const t = useTranslate();
  const { type, settling, expires_at, bot_managed, exchange_resting } = order;
  // An absent count becomes 0, which hides the failure tag. An absent cap becomes null, which
  // selects the wording without a maximum.
  const { pasang_gagal_n: n = 0, pasang_gagal_cap: cap = null } = order;
  // Returns early, so expiry, resting state and failures are not shown for an order that is still
  // settling.
  if (settling) {
    return (
      <span className="order-state">
        {type}
        <span title={t('positionsCard.orderSettlingTitle')}>
          <Tag tone="brand">
            <Waiting>{t('positionsCard.settlingShort')}</Waiting>
          </Tag>
        </span>
      </span>
    );
  }
  return (
    <span className="order-state">
      {type}
      {expires_at && <Expiry at={expires_at} />}
      {bot_managed &&
        (exchange_resting ? (
          <span className="f2" title={t('positionsCard.limitRestingTitle')}>
            <Dot tone="brand" /> {t('positionsCard.limitRestingShort')}
          </span>
        ) : (
          <span className="mu" title={t('positionsCard.limitQueuedTitle')}>
            {t('positionsCard.limitQueuedShort')}
          </span>
        ))}
      {bot_managed && n > 0 && (
        <Tag tone="warn">
          {cap === null ? t('positionsCard.tolakChipTanpaCap', { n }) : t('positionsCard.tolakChip', { n, cap })}
        </Tag>
      )}
    </span>
  );
}

/**
 * Look shared by the settling tag and the expiry: an hourglass before the text.
 */
function Waiting({ children }: { readonly children: ReactNode }) {
  return (
    <>
      <Icon of={Hourglass} size="s" />
      <span className="vh">⏳ </span>
      {children}
    </>
  );
}

function Expiry({ at }: { readonly at: IsoTime }) {
  const t = useTranslate();
  // The snapshot is the finished label, and React compares snapshots by value for strings. A tick
  // that leaves the text as it was causes no render. Returning a new object here would break that,
  // as it would differ each time.
  const label = useSyncExternalStore(everySecond, () => orderExpiryLabel(at));
  return (
    <span title={t('positionsCard.orderExpiresTitle', { waktu: new Date(at).toLocaleString() })}>
      <Tag>
        <Waiting>{label}</Waiting>
      </Tag>
    </span>
  );
}

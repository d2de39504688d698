/*
 * Shows read, trade and withdrawal rights as separate pills, using the same query as
 * `PermissionBadge`. Each pill gets a mark, and `Pill` derives icon and class from it. The expiry
 * pill is added once there is data.
 */
import { Check, TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { keyPermissionsQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { KeyPermissions } from '#records/exchangeKeys';
import { Icon } from '#ui/Icon';
import type { KeyOfExchange } from './PermissionBadge';

/** Each permission of a key, and its expiry. */
export function PermissionPills({ exchange, mode }: KeyOfExchange) {
  const t = useTranslate();
  const { data } = useServiceQuery(keyPermissionsQuery(exchange, mode));
  // Until there is an answer, the right to withdraw counts as unknown, not as absent. The pill
  // then shows a question mark, while read and trade show a dash.
  const isUnknown = data?.withdraw_unknown ?? true;
  const mayWithdraw = data?.withdraw === true && !isUnknown;
  // Is `false` when withdrawal is known to be off, and the pill then has no extra text.
  const tip = mayWithdraw ? 'permBadge.shouldBeOff' : isUnknown && 'permBadge.unknown';
  return (
    <ul className="permission-pills">
      <Pill mark={data?.read ? '✓' : '—'}>Read</Pill>
      <Pill mark={data?.trade ? '✓' : '—'}>Trade</Pill>
      <Pill mark={mayWithdraw ? '🚨' : isUnknown ? '?' : '—'}>Withdraw{tip && ` ${t(tip)}`}</Pill>
      {data && <KeyExpiryPill {...data} />}
    </ul>
  );
}

/**
 * Marks that are drawn as icons. `ICONS` and `TONES` need the same keys, because `Pill` looks up
 * both with one mark.
 */
const ICONS = { '✓': Check, '🚨': TriangleAlert } as const;
const TONES = { '✓': 'on', '🚨': 'dn' } as const;

interface PillProps {
  readonly mark: keyof typeof ICONS | '—' | '?' | '∞';
  readonly children: ReactNode;
}

function Pill({ mark, children }: PillProps) {
  // Marks without an icon are handled first. This also narrows the type of `mark` to the keys of
  // the two tables used below.
  if (mark === '—' || mark === '?' || mark === '∞') {
    return (
      <li>
        <span className="mark">{mark}</span> {children}
      </li>
    );
  }
  return (
    <li className={TONES[mark]}>
      <span className="vh">{mark}</span>
      <Icon of={ICONS[mark]} size="s" /> {children}
    </li>
  );
}

/**
 * The limit is included: 7 days left raises the alarm mark, 8 days gets the tick.
 */
const SOON_DAYS = 7;

/** Without `expiry_unknown` in the answer, the expiry is unknown too. */
function KeyExpiryPill({ expiry_permanent, expiry_unknown, expires_in_days: days, expires_at }: KeyPermissions) {
  const t = useTranslate();
  // A type test, so that 0 days counts as a number and is shown as such.
  const hasDays = typeof days === 'number';
  // Permanent is tested first and wins over `expiry_unknown`. After that, an expiry is shown only
  // if it is expressly known and comes with days or a date.
  if (expiry_permanent) return <Pill mark="∞">{t('permBadge.expiryPermanent')}</Pill>;
  if (expiry_unknown !== false || (!hasDays && !expires_at))
    return <Pill mark="?">{t('permBadge.expiryUnknown')}</Pill>;
  // Day 0 is not expired yet. It passes on to the alarm mark with its count, while -1 ends here.
  if (hasDays && days < 0) return <Pill mark="🚨">{t('permBadge.expired')}</Pill>;
  return (
    <Pill mark={hasDays && days <= SOON_DAYS ? '🚨' : '✓'}>
      {hasDays
        ? t('permBadge.expiryDays', { count: days })
        : t('permBadge.expiryOn', { tanggal: expires_at?.slice(0, 10) })}
    </Pill>
  );
}

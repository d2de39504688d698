/*
 * Sums up the permissions of a key for its card. `PermissionBadge` loads the answer and covers
 * waiting and failure, and `Permission` picks the words once there is data.
 */
import { Check } from 'lucide-react';
import { keyPermissionsQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { KeyPermissions } from '#records/exchangeKeys';
import type { KeyMode } from '#records/units';
import { Icon } from '#ui/Icon';

/**
 * What a permission query is asked for. The slot is not part of it, so two keys of one exchange in
 * the same mode share an answer.
 */
export interface KeyOfExchange {
  readonly exchange: string;
  readonly mode: KeyMode;
}

/** Permissions of a key in a word or two. */
export function PermissionBadge({ exchange, mode }: KeyOfExchange) {
  const t = useTranslate();
  const { data, isPending } = useServiceQuery(keyPermissionsQuery(exchange, mode));
  if (!data) {
    return isPending ? (
      <span className="mu">{t('permBadge.probing')}</span>
    ) : (
      <span className="dn">{t('permBadge.probeFailed')}</span>
    );
  }
  return <Permission {...data} />;
}

function Permission({ read, trade, withdraw, withdraw_unknown }: KeyPermissions) {
  const t = useTranslate();
  // The order sets the priority. A confirmed right to withdraw outranks the rest, and a key that
  // cannot read counts as having no permission even if `trade` is set. An unknown withdrawal right
  // is merely added to the last text.
  if (withdraw && !withdraw_unknown) return <span className="dn">{t('permBadge.withdrawEnabled')}</span>;
  if (!read) return <span className="mu">{t('permBadge.noPermission')}</span>;
  if (!trade) return <span className="up">{t('permBadge.readOnly')}</span>;
  return (
    <>
      <span className="vh">✓ </span>
      <Icon of={Check} size="s" />
      Read + Trade
      {withdraw_unknown && <span className="mu sm">{t('permBadge.withdrawUnknown')}</span>}
    </>
  );
}

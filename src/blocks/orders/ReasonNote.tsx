import { ConnectKeyButton } from '#blocks/exchange-keys/ConnectKeyButton';
import type { Reason } from '#engines/orders/refusalOf';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

/** Says why an order can't be sent yet. Users without a key can connect one here. */
export function ReasonNote({ reason }: { readonly reason: Reason | null }) {
  const t = useTranslate();
  if (!reason) return null;
  const end = reason.key === 'orderPanel.valNoKey' && <ConnectKeyButton size="sm" />;
  return (
    <Note role="status" className="reason late" end={end}>
      {t(reason.key, reason.values)}
    </Note>
  );
}

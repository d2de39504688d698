import { KeyRound, X } from 'lucide-react';
import { useStore } from 'zustand';
import { goTo } from '#base/address';
import { useDismissal } from '#base/useDismissal';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';

/**
 * Names the exchanges that refuse the user's keys. After a dismissal it returns on the next day, or when another
 * exchange refuses a key.
 */
export function RejectedKeyBanner() {
  const t = useTranslate();
  const userId = useStore(authStore, ({ user }) => user?.id ?? '');
  const { data, dataUpdatedAt } = useServiceQuery(credentialsQuery());
  const rejected = (data?.items ?? [])
    .filter((key) => key.last_known_status === 'invalid')
    .map(({ exchange }) => exchange);
  const exchanges = [...new Set(rejected)].sort();
  const day = new Date(dataUpdatedAt).toISOString().slice(0, 10);
  // Stores who has dismissed it, since another user of this browser needs to know about their own keys.
  const { isDismissed, dismiss } = useDismissal({ key: `kunci-ditolak:${exchanges}:${day}`, value: userId });
  if (exchanges.length === 0 || isDismissed) return null;
  return (
    <Note
      tone="warn"
      icon={KeyRound}
      end={
        <span className="row">
          <Button size="sm" look="primary" onClick={() => goTo({ query: { tab: 'API Keys' } })}>
            {t('kunciDitolak.cta')}
          </Button>
          <IconButton icon={X} label={t('kunciDitolak.tutupAria')} onClick={dismiss} />
        </span>
      }
    >
      <b className="m">{exchanges.join(', ').toUpperCase()}.</b> {t('dash.rdyHint.api_key_rejected')}
    </Note>
  );
}

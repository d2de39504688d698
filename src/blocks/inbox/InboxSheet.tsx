/*
 * Puts the inbox into a sheet and passes it the sheet's onClose, so that following a notice also
 * closes the sheet.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Sheet } from '#ui/overlays/Sheet';
import { NotificationInbox } from './NotificationInbox';

interface InboxSheetProps {
  readonly open: boolean;
  readonly onClose: () => void;
}

/** The inbox on phones. */
export function InboxSheet({ open, onClose }: InboxSheetProps) {
  const t = useTranslate();
  return (
    <Sheet open={open} onClose={onClose} title={t('notifInbox.heading')}>
      <NotificationInbox onNavigate={onClose} />
    </Sheet>
  );
}

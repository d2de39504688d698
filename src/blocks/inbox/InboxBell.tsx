import { Bell } from 'lucide-react';
import type { ComponentProps } from 'react';
import { unreadCountQuery } from '#core/data/notifications';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';

interface InboxBellProps extends Omit<ComponentProps<typeof IconButton>, 'icon' | 'label' | 'count'> {
  /** Its name; without one it tells how many notices wait. */
  readonly label?: string;
}

/** The button of the inbox, with how many notices wait there. */
export function InboxBell({ label, ...rest }: InboxBellProps) {
  const t = useTranslate();
  const count = useServiceQuery(unreadCountQuery()).data ?? 0;
  const news = count > 0 ? t('topNav.unreadCount', { count }) : t('topNav.noUnread');
  return <IconButton {...rest} icon={Bell} label={label ?? news} count={count} />;
}

import { Bell } from 'lucide-react';
import type { ComponentProps } from 'react';
import { unreadCountQuery } from '#core/data/notifications';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';

interface InboxBellProps extends Omit<ComponentProps<typeof IconButton>, 'icon' | 'label' | 'count'> {
  /** Name of the button. By default it says how many notices are unread. */
  readonly label?: string;
}

/** Button of the inbox, with the number of unread notices. */
export function InboxBell({ label, ...rest }: InboxBellProps) {
  const t = useTranslate();
  const count = useServiceQuery(unreadCountQuery()).data ?? 0;
  const news = count > 0 ? t('topNav.unreadCount', { count }) : t('topNav.noUnread');
  return <IconButton {...rest} icon={Bell} label={label ?? news} count={count} />;
}

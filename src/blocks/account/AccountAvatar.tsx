import { useStore } from 'zustand';
import { avatarQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { classes } from '#ui/classes';
import './accountAvatar.css';

interface AccountAvatarProps {
  readonly size?: 'm' | 'l' | 'xl';
}

/** Two letters for an email address: "raka.aditya@example.com" gives "RA". Empty without an address. */
function emailInitials(email = ''): string {
  const [name = ''] = email.split('@');
  return name.slice(0, 2).toUpperCase();
}

/** Picture of the signed-in user, or their initials. Decorative, for use beside the account's name. */
export function AccountAvatar({ size = 'm' }: AccountAvatarProps) {
  const email = useStore(authStore, ({ user }) => user?.email);
  const picture = useServiceQuery(avatarQuery()).data?.data_url;
  return (
    <span className={classes('avatar', size !== 'm' && size)} aria-hidden="true">
      {picture ? <img src={picture} alt="" /> : emailInitials(email)}
    </span>
  );
}

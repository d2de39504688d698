/*
 * Draws the initials derived from an email, hidden from screen readers, so the account must also
 * be named in text nearby.
 */
import { classes } from '#ui/classes';
import { emailInitials } from './emailInitials';

interface AccountAvatarProps {
  readonly email: string | undefined;
  readonly size?: 'm' | 'l';
}

/** Decoration beside the account's name. */
export function AccountAvatar({ email, size = 'm' }: AccountAvatarProps) {
  return (
    <span className={classes('avatar', size === 'l' && 'l')} aria-hidden="true">
      {emailInitials(email)}
    </span>
  );
}

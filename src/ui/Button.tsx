import { LoaderCircle } from 'lucide-react';
import { type ComponentProps, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';
import { OFF, offControl } from './offControl';

const LOOKS = {
  plain: '',
  /** One per screen at most. */
  primary: 'primary',
  quiet: 'quiet',
  buy: 'buy',
  sell: 'sell',
  danger: 'danger',
  /** A destructive action in a row. */
  quietDanger: 'quiet dn',
} as const;

interface ButtonProps extends Omit<ComponentProps<'button'>, 'onFocus' | 'onBlur'> {
  readonly look?: keyof typeof LOOKS;
  readonly size?: 'sm' | 'regular' | 'big' | 'xl';
  readonly icon?: Drawing;
  /** A second line, like the quantity and risk of an order. */
  readonly detail?: string;
  /** What it acts on, as part of its name where only its place tells: the pair of a row's "Close". */
  readonly about?: string;
  /** Tooltip. On a button that is `disabled` it says why, also by touch and to keyboard users. */
  readonly title?: string;
  /** Its work is under way: it can't be pressed, but keeps the focus and its width. */
  readonly busy?: boolean;
}

export function Button(props: ButtonProps) {
  const { look = 'plain', size = 'regular', icon, detail, about, busy = false, className, children, ...rest } = props;
  const [hasFocus, setHasFocus] = useState(false);
  const drawing = busy ? LoaderCircle : icon;
  // Long tables have buttons in each row, and text that is hidden costs more than a name.
  const name = about && !busy && typeof children === 'string' ? `${children} ${about}` : undefined;
  return (
    <button
      type="button"
      {...offControl(rest)}
      // The browser would take the focus from a "Save" that goes off because it has saved.
      {...((busy || (rest.disabled && hasFocus)) && OFF)}
      onFocus={() => setHasFocus(true)}
      onBlur={() => setHasFocus(false)}
      className={classes('btn', LOOKS[look], size !== 'regular' && size, icon && 'iconed', className)}
      aria-busy={busy}
      {...(name && { 'aria-label': name })}
    >
      {drawing && <Icon of={drawing} size="s" />}
      {detail ? (
        <span className="two">
          <span>{children}</span>
          <small>{detail}</small>
        </span>
      ) : (
        children
      )}
      {about && !name && <span className="vh"> {about}</span>}
      {busy && <BusyText />}
    </button>
  );
}

/** Becomes part of the button's name, which screen readers read again when it changes under the focus. */
function BusyText() {
  const t = useTranslate();
  return <span className="vh">{t('ui.busy')}</span>;
}

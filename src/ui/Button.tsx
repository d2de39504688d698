import { LoaderCircle } from 'lucide-react';
import { type ComponentProps, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';
import { OFF, offControl } from './offControl';

const LOOKS = {
  plain: '',
  /** At most one per screen. */
  primary: 'primary',
  quiet: 'quiet',
  buy: 'buy',
  sell: 'sell',
  danger: 'danger',
  /** For a destructive action within a row. */
  quietDanger: 'quiet dn',
} as const;

interface ButtonProps extends Omit<ComponentProps<'button'>, 'onFocus' | 'onBlur'> {
  readonly look?: keyof typeof LOOKS;
  readonly size?: 'sm' | 'regular' | 'big' | 'xl';
  readonly icon?: Drawing;
  /** Second line, such as the quantity and risk of an order. */
  readonly detail?: string;
  /** Hidden addition to the name where only the button's place explains it: the pair of a row's "Close". */
  readonly about?: string;
  /** Tooltip. On a `disabled` button it says why, also by touch and to keyboard users. */
  readonly title?: string;
  /** Its action is running: the button can't be pressed, but keeps its focus and width. */
  readonly busy?: boolean;
}

export function Button(props: ButtonProps) {
  const { look = 'plain', size = 'regular', icon, detail, about, busy = false, className, children, ...rest } = props;
  const [hasFocus, setHasFocus] = useState(false);
  const drawing = busy ? LoaderCircle : icon;
  // An `aria-label` costs less than hidden text, and long tables have buttons in every row.
  const name = about && !busy && typeof children === 'string' ? `${children} ${about}` : undefined;
  return (
    <button
      type="button"
      {...offControl(rest)}
      // Browsers take the focus from a disabled button, such as a "Save" that has just saved.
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

/** Adds to the button's name, because screen readers announce a focused control again when its name changes. */
function BusyText() {
  const t = useTranslate();
  return <span className="vh">{t('ui.busy')}</span>;
}

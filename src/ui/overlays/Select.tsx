import { CSPProvider } from '@base-ui/react/csp-provider';
import { Select as Base } from '@base-ui/react/select';
import { Check, ChevronDown } from 'lucide-react';
import { useRef, useState } from 'react';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { offControl } from '#ui/offControl';
import { overlayRoot } from './overlayRoot';
import { useOverlay } from './useOverlay';
import './floating.css';
import './menu.css';
import './select.css';

interface Choice<Value> {
  readonly value: Value;
  readonly label: string;
  readonly disabled?: boolean;
}

/** Either the id of a visible label from `FieldFrame`, or a name for screen readers only. */
type Named = { readonly id: string } | { readonly 'aria-label': string };

type SelectProps<Value> = Named & {
  readonly 'aria-describedby'?: string;
  readonly 'aria-invalid'?: boolean;
  readonly choices: readonly Choice<Value>[];
  /** Null while nothing is chosen yet. */
  readonly value: Value | null;
  readonly onChange: (value: Value) => void;
  /** Quiet inside a panel; boxed, it looks like a field. */
  readonly look?: 'quiet' | 'box';
  /** Colour of the chosen leverage, from neutral to hot. */
  readonly heat?: 0 | 1 | 2 | 3;
  readonly disabled?: boolean;
  /** Tooltip. On a `disabled` control it says why. */
  readonly title?: string;
};

export function Select<Value extends string | number>(props: SelectProps<Value>) {
  const { choices, value, onChange, look = 'quiet', heat = 0, disabled, ...trigger } = props;
  const [open, setOpen] = useState(false);
  const popup = useRef<HTMLDivElement>(null);
  const changeOpen = useOverlay(open, setOpen, popup);
  return (
    <Base.Root
      items={choices}
      value={value}
      // When the choices change, Base UI may return to the first value by itself.
      onValueChange={(next, { reason }) => next !== null && reason === 'item-press' && onChange(next)}
      open={open}
      onOpenChange={changeOpen}
      modal={false}
      disabled={disabled && !trigger.title}
    >
      <Base.Trigger
        {...offControl({ ...trigger, disabled })}
        className={classes('select', look === 'box' && 'box', heat > 0 && `heat${heat}`)}
      >
        <Base.Value className="ell" />
        <Icon of={ChevronDown} size="s" />
      </Base.Trigger>
      {/* Base UI would add a style element, which the page's content policy forbids. */}
      <CSPProvider disableStyleElements>
        <Base.Portal container={overlayRoot()}>
          <Base.Positioner className="floating" sideOffset={4} collisionPadding={8} alignItemWithTrigger={false}>
            <Base.Popup ref={popup} className="menu scroll">
              {choices.map((choice) => (
                <Base.Item key={choice.value} value={choice.value} disabled={choice.disabled}>
                  <Base.ItemText className="grow">{choice.label}</Base.ItemText>
                  <span className="mark">{choice.value === value && <Icon of={Check} size="s" />}</span>
                </Base.Item>
              ))}
            </Base.Popup>
          </Base.Positioner>
        </Base.Portal>
      </CSPProvider>
    </Base.Root>
  );
}

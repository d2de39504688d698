/*
 * Renders one labelled switch of the signal menu with an info badge, leaving the state to its
 * caller.
 */
import { classes } from '#ui/classes';
import { InfoBadge } from '#ui/InfoBadge';
import { Switch } from '#ui/Switch';

interface SignalToggleRowProps {
  readonly label: string;
  /** Explains what the switch does. */
  readonly info: string;
  readonly isOn: boolean;
  /** True while the last change is being saved. */
  readonly isBusy?: boolean;
  /**
   * Receives the wanted state. The switch moves only when the caller passes a new isOn, and can't
   * be used while isBusy is true.
   */
  readonly onToggle: (isOn: boolean) => void;
}

export function SignalToggleRow({ label, info, isOn, isBusy, onToggle }: SignalToggleRowProps) {
  return (
    <div className={classes('signal-cap', isOn && 'is-on', isBusy && 'is-disabled')}>
      <span>{label}</span>
      <InfoBadge text={info} about={label} />
      <Switch aria-label={label} checked={isOn} disabled={isBusy} onChange={onToggle} />
    </div>
  );
}

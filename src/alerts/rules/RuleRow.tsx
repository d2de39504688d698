/*
 * Renders one rule as a table row with a switch, its texts and its buttons. It works from the
 * common `Rule` shape and holds no state; each action goes back to the parent through a callback.
 * Whether `rule.alert` is null makes the difference between watched zones and alerts: only alerts
 * get the edit button.
 */
import { PairCell } from '#blocks/pairs/PairCell';
import { useTranslate } from '#i18n/useTranslate';
import type { Alert } from '#records/alerts';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Switch } from '#ui/Switch';
import type { Rule } from './rule';

interface RuleRowProps {
  readonly rule: Rule;
  /**
   * Only changes the look of the switch, which still reports clicks. `Rules` is what ignores them
   * while a change is under way.
   */
  readonly isSwitching: boolean;
  /**
   * Disables the delete button. `Rules` passes the same value to its rows, so one deletion blocks
   * the button in all of them.
   */
  readonly isDeleting: boolean;
  /**
   * Gets the whole rule, as `onDelete` does, because the id alone doesn't tell an alert from a
   * watched zone, and the two go to different operations.
   */
  readonly onSwitch: (rule: Rule, isOn: boolean) => void;
  readonly onEdit: (alert: Alert) => void;
  readonly onDelete: (rule: Rule) => void;
  /**
   * Called only for rules that have a pair; the others leave that cell empty.
   */
  readonly onChart: (pair: string) => void;
}

export function RuleRow({ rule, isSwitching, isDeleting, onSwitch, onEdit, onDelete, onChart }: RuleRowProps) {
  const t = useTranslate();
  // `detail` also names the switch and both buttons, so that controls with the same text can be
  // told apart between rows.
  const { isOn, name, detail, trigger, expiry, pair, fired, alert } = rule;
  return (
    <tr className={classes('rule-row', !isOn && 'is-off')}>
      <th scope="row">
        <span className="row rule-name">
          <Switch
            aria-label={t('alerts.switchRule', { rule: detail })}
            className={classes(isSwitching && 'waits')}
            checked={isOn}
            onChange={(enabled) => onSwitch(rule, enabled)}
          />
          <span>
            {name}
            <small>{detail}</small>
          </span>
        </span>
      </th>
      <td className="trigger">
        <span className={classes(alert && 'told')}>{trigger}</span>
        {expiry && <small>{expiry}</small>}
      </td>
      <td>
        {pair && <PairCell pair={pair} title={t('alerts.openChartTitle', { pair })} onOpen={() => onChart(pair)} />}
      </td>
      <td className="r fired" data-label={t('alerts.colFired')}>
        {fired}
      </td>
      <td>
        <span className="acts">
          {alert && (
            <Button
              look="quiet"
              size="sm"
              about={detail}
              title={t('alerts.editAlertTitle')}
              onClick={() => onEdit(alert)}
            >
              {t('alerts.editButton')}
            </Button>
          )}
          <Button look="quietDanger" size="sm" about={detail} disabled={isDeleting} onClick={() => onDelete(rule)}>
            {t('ui.delete')}
          </Button>
        </span>
      </td>
    </tr>
  );
}

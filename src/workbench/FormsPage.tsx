/*
 * Edits two stored records through the same hook, useRecordForm, in two styles. Each form is
 * described once at module level by its query, its empty values and the mutation that saves it;
 * the component then draws the values and passes changes back. Limits never calls save and relies
 * on its definition for that, while Schedule submits through a form element and can be reset. In
 * both, a change names just the fields that were touched.
 */
import { notificationPreferencesQuery, saveNotificationPreferencesMutation } from '#core/data/notifications';
import { riskOverridesQuery, saveRiskOverridesMutation } from '#core/data/risk';
import { defineForm } from '#core/forms/defineForm';
import { useRecordForm } from '#core/forms/useRecordForm';
import type { NotificationPreferences } from '#records/notifications';
import type { RiskOverrides } from '#records/risk';
import { GlobalReauthModal } from '#shell/overlays/GlobalReauthModal';
import { ToastHost } from '#shell/overlays/ToastHost';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';
import { Logo } from '#ui/Logo';
import { Note } from '#ui/Note';
import { NumberField } from '#ui/NumberField';
import { SaveStatus } from '#ui/SaveStatus';
import { Switch } from '#ui/Switch';
import { ThemeToggle } from '#ui/ThemeToggle';
import { Section } from './Section';
import './parts/parts.css';

/** Forms over stored records: one saves by itself, one with a button. */
export default function FormsPage() {
  return (
    <>
      <header className="parts-bar">
        <Logo />
        <h1>Forms</h1>
        <ThemeToggle />
      </header>
      <main className="plate parts-plate">
        <Limits />
        <Schedule />
      </main>
      <GlobalReauthModal />
      <ToastHost />
    </>
  );
}

/**
 * Required makes both keys compulsory, so "no limit" has to be written as null and can't be
 * expressed by leaving a key out.
 */
type LimitFields = Required<Pick<RiskOverrides, 'safety_streak_n' | 'safety_daily_loss_pct'>>;

/**
 * Values for a record that isn't there to read from. Null is also what the fields show as "No
 * limit", so the number fields are disabled until isKnown, to keep this from passing for a stored
 * choice.
 */
const NO_LIMITS: LimitFields = { safety_streak_n: null, safety_daily_loss_pct: null };

/**
 * Stays outside the component, so that each render hands the same definition to the hook. The
 * delay in afterMs is set here and not in the form with a button.
 */
const limitsForm = defineForm({
  name: 'limits',
  query: riskOverridesQuery(),
  // Returns the whole stored record, although the form edits two of its fields.
  read: (stored) => stored,
  empty: NO_LIMITS,
  save: saveRiskOverridesMutation,
  afterMs: 500,
});

/**
 * Keeps a number between 1 and the given maximum, and lets null through, as that means no limit.
 * With a maximum of 20, 0 becomes 1, 35 becomes 20 and 7 stays 7. Without the check for null,
 * Math.max would count it as 0 and clearing a field would set the limit to 1. Fractions aren't
 * rounded here.
 */
const within = (value: number | null, most: number) => (value === null ? null : Math.min(most, Math.max(1, value)));

export function Limits() {
  // The maximum given to within repeats the max of the field, 20 or 90, so both places have to
  // change together.
  const { values, change, isKnown, state } = useRecordForm(limitsForm);
  return (
    <Section title="By itself">
      <div className="fields">
        <NumberField
          label="Losses in a row"
          off="No limit"
          min={1}
          max={20}
          decimals={0}
          disabled={!isKnown}
          value={values.safety_streak_n}
          onChange={(count) => change({ safety_streak_n: within(count, 20) })}
        />
        <NumberField
          label="Loss a day"
          unit="%"
          off="No limit"
          min={1}
          max={90}
          disabled={!isKnown}
          value={values.safety_daily_loss_pct}
          onChange={(percent) => change({ safety_daily_loss_pct: within(percent, 90) })}
        />
      </div>
      <SaveStatus state={state} />
    </Section>
  );
}

type ScheduleFields = Pick<NotificationPreferences, 'quietHours' | 'digestTime'>;

/**
 * The critical flag has no control on this page; it is here because the type asks for a complete
 * quietHours object.
 */
const NO_SCHEDULE: ScheduleFields = {
  quietHours: { on: false, from: '', to: '', critical: true },
  digestTime: '',
};

/**
 * Has no afterMs, unlike limitsForm: saving starts from the submit of the form element.
 */
const scheduleForm = defineForm({
  name: 'schedule',
  query: notificationPreferencesQuery(),
  read: (stored) => stored,
  empty: NO_SCHEDULE,
  save: saveNotificationPreferencesMutation,
  keeps: true,
});

export function Schedule() {
  // Changes to quietHours carry a single inner key, such as { on } or { from }. This counts on
  // change merging nested objects; if it replaced quietHours as a whole, switching it on would
  // lose the times and the critical flag.
  const { values, change, save, reset, isKnown, hasFailed, isChanged, canSave, state, elsewhere } =
    useRecordForm(scheduleForm);
  // The times are handled as plain text, and this component doesn't check their format.
  const { quietHours, digestTime } = values;
  return (
    <Section title="With a button">
      <Form className="stack" onSubmit={save}>
        <Switch disabled={!isKnown} checked={quietHours.on} onChange={(on) => change({ quietHours: { on } })}>
          Quiet hours
        </Switch>
        <div className="fields">
          <Field
            label="From"
            value={quietHours.from}
            onChange={({ target }) => change({ quietHours: { from: target.value } })}
          />
          <Field
            label="To"
            value={quietHours.to}
            onChange={({ target }) => change({ quietHours: { to: target.value } })}
          />
          <Field
            label="Daily digest"
            value={digestTime}
            onChange={({ target }) => change({ digestTime: target.value })}
          />
        </div>
        {hasFailed && <Note tone="warn">What is stored could not be read.</Note>}
        {elsewhere && <Note tone="warn">Stored elsewhere meanwhile: {JSON.stringify(elsewhere)}</Note>}
        <div className="row">
          <Button look="primary" type="submit" disabled={!canSave}>
            Save
          </Button>
          <Button look="quiet" disabled={!isChanged} onClick={reset}>
            Reset
          </Button>
          <SaveStatus state={state} />
        </div>
      </Form>
    </Section>
  );
}

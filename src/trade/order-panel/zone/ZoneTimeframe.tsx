/*
 * Draws a labelled list of timeframes that edits one of two form fields, chosen by the caller. A
 * choice goes back as a partial form with that one key.
 */
import { memo } from 'react';
import { SIGNAL_TIMEFRAMES } from '#records/signalTimeframes';
import type { SignalTimeframe } from '#records/units';
import { Select } from '#ui/overlays/Select';

/**
 * Built once for the module, so the list is the same array in each render.
 */
const CHOICES = SIGNAL_TIMEFRAMES.map((timeframe) => ({ value: timeframe, label: timeframe }));

interface ZoneTimeframeProps {
  readonly label: string;
  /** Name for screen readers, where the label is too short. */
  readonly name?: string;
  /**
   * With 'zonaRecordTF' and a choice of 'H1', `change` receives `{ zonaRecordTF: 'H1' }` and the
   * other timeframe stays as it is.
   */
  readonly field: 'zonaTF' | 'zonaRecordTF';
  readonly value: SignalTimeframe;
  /**
   * Asks for less than the form's own `change`, which therefore fits here without a wrapper.
   */
  readonly change: (change: { readonly [Field in 'zonaTF' | 'zonaRecordTF']?: SignalTimeframe }) => void;
}

export const ZoneTimeframe = memo(function ZoneTimeframe(props: ZoneTimeframeProps) {
  // The visible label also serves as the accessible name unless a longer one is given.
  const { label, name = label, field, value, change } = props;
  return (
    <span className="zone-choice">
      <span className="lab">{label}</span>
      <Select aria-label={name} choices={CHOICES} value={value} onChange={(next) => change({ [field]: next })} />
    </span>
  );
});

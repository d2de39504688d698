import type { ReactNode } from 'react';
import { usedTone } from '#bots/list/usedTone';
import { InfoBadge } from '#ui/InfoBadge';
import { Meter } from '#ui/Meter';
import type { Tone } from '#ui/tone';

interface RiskRowProps {
  readonly label: string;
  readonly help?: string;
  readonly text: ReactNode;
  /** How much of the limit is used, in percent. Without it there is none to compare with. */
  readonly used?: number;
  readonly tone?: Tone;
}

/** A limit, and how much of it is used. */
export function RiskRow({ label, help, text, used, tone }: RiskRowProps) {
  return (
    <div className="risk-row">
      <span>
        {label} {help && <InfoBadge text={help} about={label} />}
      </span>
      <span className="n">{text}</span>
      {used !== undefined && <Meter label={label} value={Math.round(used)} tone={tone ?? usedTone(used)} />}
    </div>
  );
}

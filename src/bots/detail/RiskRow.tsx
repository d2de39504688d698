import type { ReactNode } from 'react';
import { usedTone } from '#bots/list/usedTone';
import { InfoBadge } from '#ui/InfoBadge';
import { Meter } from '#ui/Meter';
import type { Tone } from '#ui/tone';

interface RiskRowProps {
  readonly label: string;
  readonly help?: string;
  readonly text: ReactNode;
  /** Used share of the limit, in percent. Undefined if there is no limit. */
  readonly used?: number;
  readonly tone?: Tone;
}

/** Risk figure, with a meter for the used share of its limit. */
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

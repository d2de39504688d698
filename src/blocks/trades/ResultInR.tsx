import { numberOrNull } from '#base/numberOrNull';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedUsd } from '#core/format/signedUsd';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import './resultInR.css';

interface ResultInRProps {
  readonly amount: number;
  readonly decimals?: number | undefined;
  /** Risk of the trade in dollars. Without it no multiple is shown. */
  readonly risk: number | null;
}

/** A result, or a part of one, in dollars and in multiples of the trade's risk: "+$135.52 +1.19R". */
export function ResultInR({ amount, decimals, risk }: ResultInRProps) {
  const risked = numberOrNull(risk) ?? 0;
  return (
    <span className={classes('n result-in-r', amount >= 0 ? 'up' : 'dn')}>
      <Figure text={formatSignedUsd(amount, decimals)} />{' '}
      {risked > 0 && <small>{`${amount >= 0 ? '+' : '−'}${formatDecimals(Math.abs(amount) / risked)}R`}</small>}
    </span>
  );
}

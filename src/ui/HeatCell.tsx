import type { CSSProperties, ReactNode } from 'react';
import { classes } from './classes';
import './heatCell.css';

interface HeatCellProps {
  /** The result. Null where there is none, which can't be pressed either. */
  readonly amount: number | null;
  /** The largest result, whatever its sign, among the cells it is seen with. */
  readonly most: number;
  /** The cell in full words, as its tooltip: "Monday, 3 March · +$129.68 · 4 trades". */
  readonly title: string;
  /** With a ring: it belongs to what is being looked for. */
  readonly ringed?: boolean;
  /** A result of zero is green, where cells without a result are there too. */
  readonly isZeroGain?: boolean;
  readonly onPick?: () => void;
  readonly children: ReactNode;
}

/** From here on green is so bright in the dark theme that white can't be read on it. Red never is. */
const BRIGHT = 64;

/** A day, a month or an hour in the colour of its result, the stronger the larger that is. */
export function HeatCell({ amount, most, title, ringed, isZeroGain, onPick, children }: HeatCellProps) {
  const share = Math.min(1, Math.abs(amount ?? 0) / (most || 1));
  const fill = Math.round(15 + share * 60);
  const isColoured = amount === 0 ? isZeroGain : amount !== null;
  const tone = isColoured && (Number(amount) < 0 ? 'bear' : 'bull');
  const style: CSSProperties & Record<`--${string}`, string> = {
    '--fill': `${fill}%`,
    '--rim': `${Math.round(20 + share * 40)}%`,
  };
  const look = {
    className: classes('heat-cell', tone, fill >= BRIGHT && 'bright', ringed && 'ringed'),
    style,
    title,
  };
  return onPick && amount !== null ? (
    <button type="button" {...look} onClick={onPick}>
      {children}
    </button>
  ) : (
    <span {...look}>{children}</span>
  );
}

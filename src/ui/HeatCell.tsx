import type { CSSProperties, ReactNode } from 'react';
import { classes } from './classes';
import './heatCell.css';

interface HeatCellProps {
  /** The result. Null if there is none; the cell then can't be pressed. */
  readonly amount: number | null;
  /** Largest absolute result among the cells shown together. */
  readonly most: number;
  /** Tooltip that says everything: "Monday, 3 March · +$129.68 · 4 trades". */
  readonly title: string;
  /** Draws a ring, for example around the selected hour. */
  readonly ringed?: boolean;
  /** Draws a zero in green, to tell it from cells without a result. */
  readonly isZeroGain?: boolean;
  readonly onPick?: () => void;
  readonly children: ReactNode;
}

/** From this share of colour on, the green of the dark theme is too bright for white text. Red never is. */
const BRIGHT = 64;

/** A day, month or hour in the colour of its result: the larger the result, the stronger the colour. */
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

/*
 * Draws a half-circle gauge as an SVG, with a needle that points to the value.
 */
import { useId } from 'react';

const HUB = { x: 70, y: 68 };
/**
 * A share of the arc's radius of 58; `HUB` is the centre of that arc.
 */
const NEEDLE = 0.45 * 58;

interface FearGreedGaugeProps {
  /** 0 to 100 */
  readonly value: number;
  readonly label: string;
}

export function FearGreedGauge({ value, label }: FearGreedGaugeProps) {
  const shades = useId();
  // Runs from -π (left) to 0 (right). As y grows downwards in SVG, a value of 50 gives -π/2 and
  // points straight up, with the tip at y 41.9.
  const angle = (value / 100 - 1) * Math.PI;
  const tip = { x: HUB.x + NEEDLE * Math.cos(angle), y: HUB.y + NEEDLE * Math.sin(angle) };
  return (
    <svg className="gauge" viewBox="0 0 140 92" role="img" aria-label={`${value} · ${label}`}>
      <linearGradient id={shades}>
        <stop stopColor="var(--bear)" />
        <stop offset="0.5" stopColor="var(--warn)" />
        <stop offset="1" stopColor="var(--bull)" />
      </linearGradient>
      <path className="arc" d="M12 68A58 58 0 0 1 128 68" stroke={`url(#${shades})`} />
      <path className="needle" d={`M${HUB.x} ${HUB.y}L${tip.x.toFixed(1)} ${tip.y.toFixed(1)}`} />
      <circle cx={HUB.x} cy={HUB.y} r="4.5" />
      <text className="value" x="70" y="36">
        {value}
      </text>
      <text className="label" x="70" y="85">
        {label}
      </text>
    </svg>
  );
}

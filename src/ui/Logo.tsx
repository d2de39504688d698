import { classes } from './classes';

interface LogoProps {
  readonly size?: 'm' | 'big';
}

/** A dial that reads as a C, and the name. */
export function Logo({ size = 'm' }: LogoProps) {
  const side = size === 'big' ? 24 : 20;
  return (
    <span className={classes('logo', size === 'big' && 'big')}>
      <svg width={side} height={side} viewBox="0 0 20 20" fill="none" aria-hidden="true">
        <path d="M15.75 14.82A7.5 7.5 0 1 1 12.57 2.95" stroke="currentColor" strokeWidth="2" />
        <path d="M8.9 9.5 18 3.2 11.1 11.9Z" fill="var(--brand)" />
      </svg>
      <span className="cv-word cv-word-corvane">CORVANE</span>
    </span>
  );
}

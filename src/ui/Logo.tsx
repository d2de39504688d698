import { classes } from './classes';
import { LOGO_DIAL, LOGO_NEEDLE } from './logoShapes';

interface LogoProps {
  readonly size?: 'm' | 'big';
}

/** A dial that reads as a C, and the name. */
export function Logo({ size = 'm' }: LogoProps) {
  const side = size === 'big' ? 24 : 20;
  return (
    <span className={classes('logo', size === 'big' && 'big')}>
      <svg width={side} height={side} viewBox="0 0 20 20" fill="none" aria-hidden="true">
        <path d={LOGO_DIAL} stroke="currentColor" strokeWidth="2" />
        <path d={LOGO_NEEDLE} fill="var(--brand)" />
      </svg>
      <span className="cv-word cv-word-corvane">CORVANE</span>
    </span>
  );
}

import { LOGO_DIAL, LOGO_NEEDLE } from './logoShapes';

interface LogoMarkProps {
  /** In px. */
  readonly side: number;
}

/** The mark alone, for use beside a name. */
export const LogoMark = ({ side }: LogoMarkProps) => (
  <svg width={side} height={side} viewBox="0 0 20 20" fill="none" aria-hidden="true">
    <path d={LOGO_DIAL} stroke="currentColor" strokeWidth="2" />
    <path d={LOGO_NEEDLE} fill="var(--brand)" />
  </svg>
);

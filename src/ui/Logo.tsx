import { classes } from './classes';
import { LogoMark } from './LogoMark';

interface LogoProps {
  readonly size?: 'm' | 'big';
}

/** The mark, a dial in the shape of a C, and the name. */
export function Logo({ size = 'm' }: LogoProps) {
  return (
    <span className={classes('logo', size === 'big' && 'big')}>
      <LogoMark side={size === 'big' ? 24 : 20} />
      <span className="cv-word cv-word-corvane">CORVANE</span>
    </span>
  );
}

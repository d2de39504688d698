import { TONE_CLASSES, type Tone } from './tone';

interface DotProps {
  readonly tone: Tone;
}

/** Shows a state by colour. Put its word beside it or into a tooltip: colour alone is never enough. */
export function Dot({ tone }: DotProps) {
  return <i className={`dot ${TONE_CLASSES[tone]}`} />;
}

import { TONE_CLASSES, type Tone } from './tone';

interface DotProps {
  readonly tone: Tone;
}

/** A state in colour. Its word stands beside it or in a tooltip: never colour alone. */
export function Dot({ tone }: DotProps) {
  return <i className={`dot ${TONE_CLASSES[tone]}`} />;
}

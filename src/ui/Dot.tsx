const CLASSES = { bull: 'up', bear: 'dn', warn: 'wn', brand: 'br', quiet: 'mu' } as const;

export type Tone = keyof typeof CLASSES;

interface DotProps {
  readonly tone: Tone;
}

/** A state in colour. Its word stands beside it or in a tooltip: never colour alone. */
export function Dot({ tone }: DotProps) {
  return <i className={`dot ${CLASSES[tone]}`} />;
}

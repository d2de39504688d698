/** Colours with a meaning, and the class that sets each. */
export const TONE_CLASSES = { bull: 'up', bear: 'dn', warn: 'wn', brand: 'br', quiet: 'mu' } as const;

export type Tone = keyof typeof TONE_CLASSES;

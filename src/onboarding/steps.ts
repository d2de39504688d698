/** Steps in order. `id` is their name in the service, `label` is the same in every language. */
export const STEPS = [
  { id: 'welcome', label: 'Welcome' },
  { id: 'connect', label: 'Connect' },
  { id: 'risk', label: 'Risk' },
  { id: 'strategy', label: 'Strategy' },
  { id: 'done', label: 'Launch' },
] as const;

export type Step = (typeof STEPS)[number];

/** The steps in their order: what the service calls each, and what stands on its bar in every language. */
export const STEPS = [
  { id: 'welcome', label: 'Welcome' },
  { id: 'connect', label: 'Connect' },
  { id: 'risk', label: 'Risk' },
  { id: 'strategy', label: 'Strategy' },
  { id: 'done', label: 'Launch' },
] as const;

export type Step = (typeof STEPS)[number];

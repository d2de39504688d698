import { createStore } from '#base/createStore';
import type { Caption } from './CaptionFields';

/** Captions for the next picture, by trade or playbook. Kept here because turning a phone remounts the gallery. */
export const newCaptions = createStore<Readonly<Record<string, Caption | undefined>>>(
  { name: 'newCaptions', perUser: true },
  () => ({}),
);

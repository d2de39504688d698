import { createStore } from '#base/createStore';
import type { Caption } from './CaptionFields';

/** Captions for the next picture, by trade or playbook. Turning a phone draws the gallery anew, and they outlive that. */
export const newCaptions = createStore<Readonly<Record<string, Caption | undefined>>>(
  { name: 'newCaptions', perUser: true },
  () => ({}),
);

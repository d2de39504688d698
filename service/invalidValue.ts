import { Refusal } from './http';

/** How the service words the refusal of a single value. */
const invalidIn = (part: 'body' | 'query') => (name: string, msg: string) =>
  new Refusal(422, { detail: [{ loc: [part, name], msg }] });

export const invalidField = invalidIn('body');
export const invalidQuery = invalidIn('query');

import { Refusal } from './http';

/** Creates refusals of a single invalid value. */
const invalidIn = (part: 'body' | 'query') => (name: string, msg: string) =>
  new Refusal(422, { detail: [{ loc: [part, name], msg }] });

export const invalidField = invalidIn('body');
export const invalidQuery = invalidIn('query');

import { invalidField } from './invalidValue';

/** Reads a text from a request body. It may be empty. */
export function readFreeText(name: string, value: unknown, longest: number): string {
  if (typeof value !== 'string') throw invalidField(name, 'Must be a text');
  if (value.length > longest) throw invalidField(name, `Must not be longer than ${longest} characters`);
  return value;
}

/** Reads a text of at least one character. */
export function readText(name: string, value: unknown, longest = 1000): string {
  if (!value) throw invalidField(name, 'Must be a text');
  return readFreeText(name, value, longest);
}

/** Reads a name that a user has given to something, without blanks around it. */
export const readName = (name: string, value: unknown, longest: number): string =>
  readText(name, typeof value === 'string' ? value.trim() : value, longest);

/** Reads a text that must be one of `choices`. */
export function readChoice<Choice extends string>(name: string, value: unknown, choices: readonly Choice[]): Choice {
  const chosen = choices.find((each) => each === value);
  if (chosen === undefined) throw invalidField(name, `Must be one of ${choices.join(', ')}`);
  return chosen;
}

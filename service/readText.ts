import { invalidField } from './invalidValue';

/** A text from a body, with at least one character. */
export function readText(name: string, value: unknown, longest = 1000): string {
  if (typeof value !== 'string' || !value) throw invalidField(name, 'Must be a text');
  if (value.length > longest) throw invalidField(name, `Must not be longer than ${longest} characters`);
  return value;
}

/** One of the texts that are possible. */
export function readChoice<Choice extends string>(name: string, value: unknown, choices: readonly Choice[]): Choice {
  const chosen = choices.find((each) => each === value);
  if (chosen === undefined) throw invalidField(name, `Must be one of ${choices.join(', ')}`);
  return chosen;
}

/*
 * Loads stubbed answers of several content types through `getPicture`, which decides by the type
 * alone, since the body is the same each time.
 */
import { expect, test } from 'vitest';
import { getPicture } from './getPicture';
import { stubService } from './stubService';

test('a picture that may contain a script is refused', async () => {
  const load = (type: string) => {
    stubService({ 'GET /picture': () => new Response('…', { headers: { 'Content-Type': type } }) });
    return getPicture('/api/v1/picture', null, new AbortController().signal);
  };
  expect((await load('image/webp')).type).toBe('image/webp');
  // An answer without a type is refused too, not given the benefit of the doubt.
  for (const type of ['image/svg+xml', 'text/html', '']) await expect(load(type)).rejects.toThrow('is no picture');
});

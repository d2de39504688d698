/*
 * Pins the random source so that createPkcePair must give a known pair, then checks the text
 * encoding alone.
 */
import { expect, test, vi } from 'vitest';
import { base64UrlEncode, createPkcePair } from './createPkcePair';

test('the challenge for a verifier is that of the example in RFC 7636', async () => {
  const random = [
    116, 24, 223, 180, 151, 153, 224, 37, 79, 250, 96, 125, 216, 173, 187, 186, 22, 212, 37, 77, 105, 214, 191, 240, 91,
    88, 5, 88, 83, 132, 141, 121,
  ];
  vi.spyOn(crypto, 'getRandomValues').mockImplementation((bytes) => {
    // Fills the caller's own array, because createPkcePair encodes what getRandomValues returns.
    if (bytes instanceof Uint8Array) bytes.set(random);
    return bytes;
  });
  expect(await createPkcePair()).toEqual({
    verifier: 'dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk',
    challenge: 'E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM',
  });
});

test('base64url text has no padding', () => {
  // btoa gives "/w==" for the byte 255; the slash becomes "_" and both "=" are dropped.
  expect(base64UrlEncode(new Uint8Array([255]))).toBe('_w');
});

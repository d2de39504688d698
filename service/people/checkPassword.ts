import { SpokenRefusal } from '#service/http';

const SHORTEST = 8;

/** Refuses a new password that is too short. */
export function checkPassword(password: string): void {
  if (password.length >= SHORTEST) return;
  const words = { id: `Minimal ${SHORTEST} karakter.`, en: `At least ${SHORTEST} characters.` };
  throw new SpokenRefusal(400, words, (reason) => ({ code: 'REGISTER_INVALID_PASSWORD', reason }));
}

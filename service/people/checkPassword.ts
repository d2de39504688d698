import { Refusal } from '#service/http';

const SHORTEST = 8;

/** Refuses a new password that is too short, with the reason for its owner. */
export function checkPassword(password: string): void {
  if (password.length >= SHORTEST) return;
  throw new Refusal(400, { code: 'REGISTER_INVALID_PASSWORD', reason: `Minimal ${SHORTEST} karakter.` });
}

/*
 * Checks a typed address and password, then adds the person and passes their new id with the
 * request to `knowDevice`. The checks come before `people.add`, so a refused registration leaves
 * no person behind.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import { Refusal } from '#service/http';
import { invalidField } from '#service/invalidValue';
import { readText } from '#service/readText';
import { checkPassword } from './checkPassword';
import type { Access } from './createAccess';
import { findReferrer } from './findReferrer';
import { newPerson } from './people';

/**
 * `referral_code` isn't read as text: `findReferrer` compares it with `===`, so a missing one or a
 * number finds nobody.
 */
interface Registration {
  readonly email: string;
  readonly password: string;
  readonly referral_code?: string;
}

/** Registers a new user and returns their id. */
export function register({ people, knowDevice }: Access, typed: Registration, request: IncomingMessage): string {
  const email = readText('email', typed.email, 254).trim().toLowerCase();
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) throw invalidField('email', 'Must be an e-mail address');
  if (people.findByEmail(email)) throw new Refusal(400, { detail: 'REGISTER_USER_ALREADY_EXISTS' });
  const password = readText('password', typed.password);
  checkPassword(password);
  const id = randomUUID();
  // An unknown referral code doesn't prevent the registration.
  const referredBy = findReferrer(people, typed.referral_code) ?? null;
  people.add({ ...newPerson(id, email, password), referredBy });
  knowDevice(id, request);
  return id;
}

/*
 * Issues webhook tokens and finds the user that a token belongs to. The token itself is returned
 * once, beside a record that has only its hash and first characters, so the caller has to hand it
 * out then.
 */
import { createHash, randomBytes, randomUUID } from 'node:crypto';
import type { UnixMs } from '#records/units';
import type { WebhookToken } from '#records/webhooks';
import type { People } from './createPeople';
import type { StoredToken } from './people';

const PREFIX_LENGTH = 8;

/**
 * Has no salt: the same token must give the same hash, or `findTokenOwner` couldn't find it.
 */
export const hashOf = (token: string) => createHash('sha256').update(token).digest('hex');

/** Creates a webhook token and the record to store for it. */
export function newWebhookToken(
  label: string | null,
  now: UnixMs,
): { readonly token: string; readonly stored: StoredToken } {
  // The 24 bytes become 32 characters, 36 with `cvw_`; `token_prefix` shows `cvw_` and four more.
  const token = `cvw_${randomBytes(24).toString('base64url')}`;
  const shown: WebhookToken = {
    id: randomUUID(),
    label,
    token_prefix: token.slice(0, PREFIX_LENGTH),
    created_at: new Date(now).toISOString(),
    last_used_at: null,
  };
  return { token, stored: { hash: hashOf(token), shown, done: [] } };
}

/** Owner of a webhook token; null if it is unknown or revoked. */
export function findTokenOwner(
  people: People,
  token: string,
): { readonly user: string; readonly stored: StoredToken } | null {
  const hash = hashOf(token);
  for (const { profile, webhookTokens } of people.all()) {
    const stored = webhookTokens.find((each) => each.hash === hash);
    if (stored) return { user: profile.id, stored };
  }
  return null;
}

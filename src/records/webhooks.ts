import type { Unread } from './operation';
import type { IsoTime } from './units';

/** Lets other programs send signals for the user. The full token is shown only once, when it is created. */
export interface WebhookToken {
  readonly id: string;
  readonly label: string | null;
  readonly token_prefix: string;
  readonly created_at: IsoTime;
  readonly last_used_at: IsoTime | null;
}

export interface NewWebhookToken {
  readonly token: string;
  readonly webhook_url: string;
}

export interface WebhookOperations {
  'GET /webhook/tokens': { answer: readonly WebhookToken[] };
  'POST /webhook/tokens': {
    answer: NewWebhookToken;
    body: { readonly label: string | null };
  };
  'DELETE /webhook/tokens/{id}': { answer: Unread };
}

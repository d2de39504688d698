import { createWebhookToken, deleteWebhookToken, listWebhookTokens } from '#core/api/webhooks';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';

export const webhookTokensQuery = () =>
  defineQuery({
    key: ['webhook', 'tokens'],
    fetch: listWebhookTokens,
    staleTime: 30_000,
    keepPrevious: true,
    // Users watch for the first use of a token, which they trigger in another window.
    poll: 30_000,
    refetchOnWindowFocus: 'always',
  });

export const createWebhookTokenMutation = defineMutation({
  // Not the label: the first click of a double click has sent and cleared it.
  oneAtATime: () => 'token',
  request: createWebhookToken,
  isSecret: true,
  success: 'aksiBersama.tokenWebhookDibuat',
  invalidates: [['webhook', 'tokens']],
  failure: 'aksiGagal.buatTokenWebhook',
});
export const revokeWebhookTokenMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: deleteWebhookToken,
  success: 'aksiBersama.tokenWebhookDicabut',
  invalidates: [['webhook', 'tokens']],
  failure: 'aksiGagal.cabutToken',
});

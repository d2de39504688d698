/*
 * Fetches the webhook tokens and lists each with its label, its prefix and its ages, beside a
 * button that revokes it. ListStates receives the whole request as well as its data, and calls the
 * function inside it with the tokens. A press on a button passes that token's id to the mutation,
 * whose state in turn sets how the buttons of all rows look.
 */
import { revokeWebhookTokenMutation, webhookTokensQuery } from '#core/data/webhooks';
import { webhookRelativeTime } from '#core/format/ages';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ListStates } from '#ui/ListStates';
import { SettingsCard } from '#ui/SettingsCard';

/** Active tokens, without their secrets. */
export function TokenList() {
  const t = useTranslate();
  const request = useServiceQuery(webhookTokensQuery());
  // One mutation serves all rows, so its argument tells which row is meant. With tokens a and b, a
  // press on b makes `revoked` b: that button shows as busy, while both are disabled until the
  // request ends.
  const { run: revoke, pending, args: revoked } = useServiceMutation(revokeWebhookTokenMutation);
  // An empty label counts as missing. The row then shows a translated substitute, but the button
  // is described by the prefix, which tells it apart from other tokens without a label.
  return (
    <SettingsCard title={t('webhookPanel.activeTokens')}>
      <ListStates
        items={request.data}
        request={request}
        loading={t('webhookPanel.loadingTokens')}
        failed={t('webhookPanel.tokensFailed')}
        empty={<p className="list-line">{t('webhookPanel.noTokens')}</p>}
        expected={2}
      >
        {(tokens) => (
          <ul className="webhook-tokens">
            {tokens.map(({ id, label, token_prefix, created_at, last_used_at }) => (
              <li key={id}>
                <div className="what">
                  <b>{label || t('webhookPanel.noLabel')}</b> <code>{token_prefix}...</code>
                  <p className="hint">
                    {t('webhookPanel.created', {
                      created: webhookRelativeTime(created_at),
                      used: webhookRelativeTime(last_used_at),
                    })}
                  </p>
                </div>
                <Button
                  look="quietDanger"
                  about={label || token_prefix}
                  busy={pending && revoked === id}
                  disabled={pending}
                  onClick={() => revoke(id)}
                >
                  {t('webhookPanel.revoke')}
                </Button>
              </li>
            ))}
          </ul>
        )}
      </ListStates>
    </SettingsCard>
  );
}

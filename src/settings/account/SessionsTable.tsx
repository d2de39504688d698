/*
 * Lists the sessions of the account in a table and lets the user end one of them or all at once.
 * The rows come from the sessions query, while `ListStates` receives the request and the texts for
 * loading, failure and an empty list. The two kinds of sign-out use separate mutations, so that
 * one being pending does not disable the buttons of the other.
 */
import { revokeAllSessionsMutation, revokeSessionMutation, sessionsQuery } from '#core/data/security';
import { sessionLastActiveText } from '#core/format/ages';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ListStates } from '#ui/ListStates';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { Table } from '#ui/Table';
import { deviceLabel } from './deviceLabel';

/** Devices on which the user is signed in, with buttons to sign them out. */
export function SessionsTable() {
  const t = useTranslate();
  const request = useServiceQuery(sessionsQuery());
  // One mutation serves all rows. While it is pending, each revoke button is disabled and shows
  // the busy text, not just the one pressed.
  const revoke = useServiceMutation(revokeSessionMutation);
  const revokeAll = useServiceMutation(revokeAllSessionsMutation);
  // Stays undefined while there is no data, and becomes an empty array if the reply has no
  // `items`. The difference matters below: only a known empty list disables the button that signs
  // out everywhere.
  const sessions = request.data && (request.data.items ?? []);
  // Picks the last part of the translation key. A pending request gives `busy`; at least one
  // session other than the current one gives `count`; otherwise it is `cta`. With three sessions,
  // one of them current, the key is `count` and the number passed is 3, since the current session
  // is counted too.
  const logoutAll = revokeAll.pending ? 'busy' : sessions?.some(({ is_current }) => !is_current) ? 'count' : 'cta';
  // The current session gets a dash instead of a button. For the others, `about` joins device,
  // address and last activity, so that buttons with equal captions can be told apart;
  // `filter(Boolean)` drops a missing address and its comma.
  return (
    <SettingsCard title={t('account.sessions.title')}>
      <div className="sessions-table">
        <Table label={t('account.sessions.title')} tall>
          <thead>
            <tr>
              <th>{t('account.sessions.col.device')}</th>
              <th>{t('account.sessions.col.ip')}</th>
              <th>{t('account.sessions.col.lastActive')}</th>
              <td />
            </tr>
          </thead>
          <tbody>
            <ListStates
              columns={4}
              items={sessions}
              request={request}
              loading={t('account.sessions.loading')}
              failed={t('account.sessions.error')}
              empty={t('account.sessions.empty')}
            >
              {(items) =>
                items.map((session) => (
                  <tr key={session.id}>
                    <th scope="row" title={session.user_agent ?? undefined}>
                      {deviceLabel(session)}
                      {session.is_current && <span className="sm up">{t('account.sessions.thisDevice')}</span>}
                    </th>
                    <td className="n" data-label={t('account.sessions.col.ip')}>
                      {session.ip_address ?? '—'}
                    </td>
                    <td data-label={t('account.sessions.col.lastActive')}>
                      {sessionLastActiveText(session.last_seen_at)}
                    </td>
                    <td className="r">
                      {session.is_current ? (
                        '—'
                      ) : (
                        <Button
                          look="quietDanger"
                          size="sm"
                          about={[deviceLabel(session), session.ip_address, sessionLastActiveText(session.last_seen_at)]
                            .filter(Boolean)
                            .join(', ')}
                          disabled={revoke.pending}
                          onClick={() => revoke.run(session.id)}
                        >
                          {t(revoke.pending ? 'account.sessions.revoke.busy' : 'account.sessions.revoke.cta')}
                        </Button>
                      )}
                    </td>
                  </tr>
                ))
              }
            </ListStates>
          </tbody>
        </Table>
      </div>
      <SettingsField label={t('account.sessions.logoutAll.label')} help={t('account.sessions.logoutAll.help')}>
        <Button
          look="danger"
          disabled={revokeAll.pending || sessions?.length === 0}
          onClick={() => revokeAll.run(undefined)}
        >
          {t(`account.sessions.logoutAll.${logoutAll}`, { count: sessions?.length })}
        </Button>
      </SettingsField>
    </SettingsCard>
  );
}

/*
 * Lists the non-empty balances of the user's exchange accounts, with a total below if there is
 * more than one. `balanceRows` picks and sorts the rows from the equity answer, and `ListStates`
 * decides between the rows, an empty notice, loading and failure. Key modes come from outside the
 * answer, by way of `keyMode`.
 */
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { keyMode } from '#core/data/keyMode';
import { tradingAccess } from '#core/data/tradingAccess';
import { formatUsd } from '#core/format/usd';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import { balanceRows } from './balanceRows';

/** Balances on each exchange. */
export function ExchangeBalances() {
  const t = useTranslate();
  const answer = useServiceQuery(equitySummaryQuery());
  // `keyMode` only reads the keys, so this renders again when they change.
  useServiceQuery(credentialsQuery());
  // Both `manual` and a null slot are looked up as `user`. A mode other than `LIVE` is shown as a
  // warning tag.
  const modeOf = (exchange: string, slot: string | null) => keyMode(exchange, slot === 'bot' ? 'bot' : 'user');
  // Without an exchange key the query does not run.
  const hasNoKey = useLiveValue(tradingAccess) === 'none';
  // Undefined until there is an answer. An empty array is a real result: no account has a balance.
  const rows = answer.data && balanceRows(answer.data.per_exchange_slot);
  // Without a key no answer will come, so the list is given as empty instead of loading forever.
  // Rows that are already there go first.
  return (
    <section>
      <PanelHead title={t('dash.exchangeBalances')} />
      <ListStates
        items={rows ?? (hasNoKey ? [] : undefined)}
        request={answer}
        loading={t('ui.loading')}
        failed={t('dash.loadFailedShort')}
        empty={<p className="list-line">{t('dash.noActiveBalance')}</p>}
      >
        {(balances) => (
          <dl className="body">
            {balances.map(({ exchange, slot, amount }) => (
              <KeyValue
                key={`${exchange} ${slot}`}
                label={
                  <>
                    {exchange.charAt(0).toUpperCase() + exchange.slice(1)} {slot && <Tag>{slot.toUpperCase()}</Tag>}{' '}
                    {modeOf(exchange, slot) !== 'LIVE' && <Tag tone="warn">{modeOf(exchange, slot)}</Tag>}
                  </>
                }
              >
                <Figure text={formatUsd(amount)} />
              </KeyValue>
            ))}
            {balances.length > 1 && (
              <KeyValue strong label={t('dash.total')}>
                <Figure text={formatUsd(balances.reduce((sum, { amount }) => sum + amount, 0))} />
              </KeyValue>
            )}
          </dl>
        )}
      </ListStates>
    </section>
  );
}

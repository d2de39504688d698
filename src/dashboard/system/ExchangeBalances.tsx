import { equitySummaryQuery } from '#core/data/equity';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { Tag } from '#ui/Tag';
import { balanceRows } from './balanceRows';

/** What lies on each exchange. */
export function ExchangeBalances() {
  const t = useTranslate();
  const answer = useServiceQuery(equitySummaryQuery());
  const { data, isLoading, isError } = answer;
  const rows = data ? balanceRows(data.per_exchange_slot) : undefined;
  return (
    <section>
      <PanelHead title={t('dash.exchangeBalances')} />
      <ListStates
        // Without an exchange nobody is asked.
        items={rows ?? (isLoading || isError ? undefined : [])}
        request={answer}
        loading={t('dash.loadingShort')}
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
                    {exchange.charAt(0).toUpperCase() + exchange.slice(1)} {slot && <Tag>{slot.toUpperCase()}</Tag>}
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

/*
 * Shows one signed dollar amount, coloured by its sign, from a query of its own.
 */
import { numberOrNull } from '#base/numberOrNull';
import { pnlTodayQuery } from '#core/data/equity';
import { formatSignedUsd } from '#core/format/signedUsd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';

/** Profit or loss of the trades that were closed today. */
export function ResultToday() {
  const t = useTranslate();
  // Null, as before the answer arrives, is kept apart from 0: it gives a figure without text,
  // while 0 is a result and gets the class for gains.
  const realized = numberOrNull(useServiceQuery(pnlTodayQuery()).data?.realized_usd);
  return (
    <span className="end">
      {realized === null ? (
        <Figure text={null} />
      ) : (
        <Figure text={formatSignedUsd(realized)} className={realized < 0 ? 'm dn' : 'm up'} />
      )}{' '}
      <span className="mu">{t('botStatus.today')}</span>
    </span>
  );
}

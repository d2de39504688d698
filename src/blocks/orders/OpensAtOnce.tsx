import { LiveFigure } from '#blocks/prices/LiveFigure';
import { botStatusQuery } from '#core/data/botControl';
import type { Figure as Amount } from '#core/format/writeNumber';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { ZoneBand } from '#engines/orders/entryInBand';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import type { OrderPlace } from './heldNote';

interface OpensAtOnceProps extends Pick<OrderPlace, 'pair' | 'exchange'> {
  readonly band: ZoneBand;
  /** Price of the pair that the screen has from elsewhere. */
  readonly known?: Amount;
}

/** Warns, with every tick, if a signal or zone without a wick filter finds the price within its band already. */
export function OpensAtOnce({ pair, exchange, band, known }: OpensAtOnceProps) {
  const t = useTranslate();
  const { data: status } = useServiceQuery(botStatusQuery());
  // A signal or zone whose price came during a pause of trading waits until it comes again.
  if (status?.auto_paused || status?.emergency_active) return null;
  return (
    <LiveFigure pair={pair} exchange={exchange} known={known}>
      {(price) =>
        price !== null &&
        band.low <= price &&
        price <= band.high && <Note tone="warn">{t('orderPanel.opensAtOnce')}</Note>
      }
    </LiveFigure>
  );
}

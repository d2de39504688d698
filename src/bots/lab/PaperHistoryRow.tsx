/*
 * Draws one bot of the paper history as a row that expands to its settings and results. The row
 * determines the bot's fate and whether an open position went with its deletion; `Detail` then
 * derives the return, the yearly rate, the lifetime and the costs from the record. The lines with
 * the settings are made once and used twice, on screen and as the text to copy. Whether the row is
 * open is up to the parent, which learns of a toggle through `onToggle`.
 */
import type { ReactNode } from 'react';
import { DAY_MS } from '#base/durations';
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { formatSignedPercent } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { calendarDayKey } from '#core/format/timeZone';
import { serviceNow } from '#core/http/serviceClock';
import { useTranslate } from '#i18n/useTranslate';
import type { PaperHistoryItem } from '#records/dcaBots';
import type { IsoTime } from '#records/units';
import { Button } from '#ui/Button';
import { CopyButton } from '#ui/CopyButton';
import { ExpandableRow } from '#ui/ExpandableRow';
import { Figure } from '#ui/Figure';
import { StatusChip } from '#ui/StatusChip';
import { Tag } from '#ui/Tag';
import { paperFate } from './paperFate';
import { paperSettingsLines } from './paperSettingsLines';
import { plainNumber } from './plainNumber';

/**
 * Keyed by what `paperFate` returns. A fate without an entry would break the row, which reads
 * `tone` and `text` without a check.
 */
const FATES = {
  jalan: { text: 'lab.rwJalan', tone: 'bull' },
  berhenti: { text: 'lab.rwBerhenti', tone: 'quiet' },
  dihapus: { text: 'lab.rwDihapus', tone: 'bear' },
} as const;

const dayOf = (time: IsoTime | null) => (time ? calendarDayKey(new Date(time)) : '-');

/** Lifetime in days, at least 1, because the profit of an hour says nothing about a year. */
function daysOf({ created_at, ended_at }: PaperHistoryItem): number {
  // A bot that hasn't ended is measured up to the present by `serviceNow()`. The result keeps its
  // fraction: 36 hours give 1.5, whereas 6 hours are raised to 1.
  const days = ((ended_at ? Date.parse(ended_at) : serviceNow()) - Date.parse(created_at)) / DAY_MS;
  // `Date.parse` gives NaN for a date it can't read, and `Math.max` would pass that on, so it is
  // replaced with 1 here.
  return Number.isFinite(days) ? Math.max(1, days) : 1;
}

const signedPercent = (percent: number | null) => (percent === null ? '-' : formatSignedPercent(percent));

interface PaperHistoryRowProps {
  readonly item: PaperHistoryItem;
  readonly isOpen: boolean;
  readonly onToggle: (isOpen: boolean) => void;
  /**
   * Gets the whole record; the history opens its dialog with it.
   */
  readonly onUse: (item: PaperHistoryItem) => void;
}

export function PaperHistoryRow({ item, isOpen, onToggle, onUse }: PaperHistoryRowProps) {
  const t = useTranslate();
  const { pair, exchange, leverage, direction, beli, punya_posisi } = item;
  const fate = paperFate(item);
  // A position counts as lost only through deletion. A stopped bot that holds one is not marked.
  const isLost = fate === 'dihapus' && punya_posisi;
  // Leverage is shown only above 1. The period ends with a date for deleted bots alone; for the
  // others, stopped ones included, it ends with the text `lab.rwKini`.
  return (
    <ExpandableRow
      isOpen={isOpen}
      onToggle={onToggle}
      head={
        <>
          <CoinIcon symbol={pair} alt="" /> <b>{pair}</b> <span className="mu">{exchange}</span>
          {leverage !== null && leverage > 1 && <span className="mu n">{leverage}x</span>}
          {direction === 'short' && (
            <Tag tone="bear" outlined>
              {t('lab.rwShort')}
            </Tag>
          )}
          <StatusChip tone={FATES[fate].tone}>{t(FATES[fate].text)}</StatusChip>
        </>
      }
      detail={<Detail item={item} isLost={isLost} onUse={onUse} />}
    >
      <td className="mu sm">
        {t('lab.rwBeli', { count: beli })} · {dayOf(item.created_at)} →{' '}
        {fate === 'dihapus' ? dayOf(item.ended_at) : t('lab.rwKini')}
        {isLost && (
          <span className="dn" title={t('lab.rwPosisiHilangTip')}>
            {' · '}
            {t('lab.rwPosisiHilang')}
          </span>
        )}
      </td>
      <td className="r">
        <Net of={item} />
      </td>
    </ExpandableRow>
  );
}

/**
 * A result that is null counts as 0 for the colour and so gets 'up'.
 */
const Net = ({ of: { realized_net: net } }: { readonly of: PaperHistoryItem }) => (
  <b className={(numberOrNull(net) ?? 0) < 0 ? 'dn' : 'up'}>
    <Figure text={formatSignedUsd(net)} /> <small>net</small>
  </b>
);

interface DetailProps extends Pick<PaperHistoryRowProps, 'item' | 'onUse'> {
  /** Whether the bot was deleted with an open position. */
  readonly isLost: boolean;
}

function Detail({ item, isLost, onUse }: DetailProps) {
  const t = useTranslate();
  const lines = paperSettingsLines(item);
  // The first line reads "pair · exchange · paper", followed by one line "label: value" for each
  // setting.
  const text = [
    [item.pair, item.exchange, 'paper'].join(' · '),
    ...lines.map(([label, value]) => `${label}: ${value}`),
  ].join('\n');
  const net = numberOrNull(item.realized_net);
  const start = numberOrNull(item.start_equity);
  // Without a positive start balance there is nothing to divide by, so the share is null and shown
  // as "-". A net result of 50 on 1000 gives 5.
  const share = net !== null && isPositive(start) ? (net / start) * 100 : null;
  const days = daysOf(item);
  const [fee, funding] = [numberOrNull(item.fee_paid), numberOrNull(item.funding_paid)];
  // Each entry holds a label, a value and perhaps a hint; the label is also the React key, so it
  // must be unique. APR scales the share to a year without compounding: 5% in 10 days gives 5 ×
  // 365 / 10 = 182.5%. A bot that made 0.1% in its first hour gets 36.5%, because its lifetime
  // counts as a full day. Fees are shown as a cost whatever their sign in the record, so 3 and -3
  // look the same, whereas funding has its sign turned round.
  const results: readonly (readonly [string, ReactNode, string?])[] = [
    [t('lab.rwRealized'), <Net key="net" of={item} />],
    [t('lab.rwNetVsAwal'), signedPercent(share)],
    ['APR', signedPercent(share === null ? null : (share * 365) / days), t('lab.rwAprTip')],
    [t('lab.rwUmur'), t('lab.rwHariN', { count: Math.round(days) })],
    [t('lab.rwBeliLabel'), item.beli],
    ['Fee', fee === null ? '-' : formatSignedUsd(-Math.abs(fee))],
    // `funding` is negative if the bot has received more than it paid.
    ['Funding', funding === null ? '-' : formatSignedUsd(-funding)],
    ...(isLost ? [[t('lab.rwUnrealAkhir'), formatSignedUsd(item.unrealized_saat_hapus)] as const] : []),
    [t('lab.rwSaldoAwal'), start === null ? '-' : `$${plainNumber(start)}`],
  ];
  // The button for using the settings needs `setelan` in the record; copying works without it.
  return (
    <div className="paper-detail">
      <section>
        <header>
          <h3>{t('lab.rwSetelan')}</h3>
          <CopyButton look="quiet" text={text} />
          {item.setelan && (
            <Button look="primary" size="sm" about={item.pair} onClick={() => onUse(item)}>
              {t('lab.rwPakai')}
            </Button>
          )}
        </header>
        <dl>
          {lines.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      </section>
      <section>
        <header>
          <h3>{t('lab.rwHasil')}</h3>
        </header>
        <dl>
          {results.map(([label, value, hint]) => (
            <div key={label}>
              <dt title={hint}>{label}</dt>
              <dd className="n">{value}</dd>
            </div>
          ))}
        </dl>
      </section>
    </div>
  );
}

/*
 * Renders a parsed daily summary as up to three sections: balances with their total, trades by
 * source, and bots. Its input comes from parseDailySummary, so the total, the bots and either
 * source of trades may be absent, and an absent part is left out. Row lays out a line, and Result
 * writes an amount with its sign and colour.
 */
import type { ReactNode } from 'react';
import { formatSummaryDate, type SummaryTotals } from '#core/format/dailySummary';
import { fixed2, signedFixed2 } from '#core/format/decimals';
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';
import type { DailySummary } from './parseDailySummary';
import './dailySummaryView.css';

/**
 * Translation keys by slot. A slot that is not listed here gets the general label for an account.
 */
const SLOT_KEYS = new Map([
  ['bot', 'notifInbox.rkSlotBot'],
  ['manual', 'notifInbox.rkSlotManual'],
  ['shared', 'notifInbox.rkSlotShared'],
]);

/**
 * Zero counts as a gain: it is written "+0.00 USDT" in the colour for up.
 */
function Result({ of: amount }: { readonly of: number }) {
  return <span className={amount >= 0 ? 'up' : 'dn'}>{signedFixed2(amount)} USDT</span>;
}

interface RowProps {
  readonly label: string;
  /** Shown below the label. */
  readonly more?: string | undefined;
  readonly strong?: boolean;
  readonly children: ReactNode;
}

function Row({ label, more, strong, children }: RowProps) {
  return (
    <KeyValue
      strong={strong}
      label={
        <>
          {label}
          {more && <small>{more}</small>}
        </>
      }
    >
      {children}
    </KeyValue>
  );
}

/**
 * The win rate is already a percentage and is just rounded: 66.6 becomes "WR 67%". Open trades are
 * mentioned if there are some.
 */
const tradesOf = ({ closed, wins, losses, winrate, open }: SummaryTotals) =>
  `${closed} closed · W ${wins} L ${losses} · WR ${Math.round(winrate)}%${open > 0 ? ` · ${open} open` : ''}`;

/** Balances, trades and bots of a day. */
export function DailySummaryView({ summary }: { readonly summary: DailySummary }) {
  const t = useTranslate();
  const { saldo, trade, hari, total, bot } = summary;
  const { auto, manual } = trade;
  // Trades that are still open count too. With none closed and two open, the list is shown instead
  // of the sentence that there were no trades.
  const hadTrades = trade.total_closed > 0 || [auto, manual].some((totals) => totals && totals.open > 0);
  const sources = [
    { label: t('notifInbox.rkAuto'), totals: auto },
    { label: t('notifInbox.rkManual'), totals: manual },
  ];
  // Names of venues take precedence over the number of wallets. With n = 3, the venues "bybit" and
  // "okx" give "bybit, okx", while no venues give the text for 3 wallets. A single wallet, or a
  // missing n, adds nothing below the label.
  const walletsOf = ({ venues, n = 0 }: (typeof saldo)[number]) =>
    venues.join(', ') || (n > 1 ? t('notifInbox.rkDompet', { count: n }) : undefined);

  return (
    <div className="daily-summary">
      <h3>{t('notifInbox.rkSaldo')}</h3>
      <dl>
        {saldo.map((balance, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a summary never changes
          <Row key={index} label={t(SLOT_KEYS.get(balance.slot) ?? 'notifInbox.rkSlotAkun')} more={walletsOf(balance)}>
            {fixed2(balance.usdt)} USDT
          </Row>
        ))}
        {total && (
          <>
            <Row label={t('notifInbox.rkTotal')} strong>
              {fixed2(total.usdt)} USDT
            </Row>
            <Row label={t('notifInbox.rkUnrealized')}>
              <Result of={total.unrealized} />
            </Row>
          </>
        )}
      </dl>
      {total && total.takTerbaca > 0 && (
        <p className="wn">{t('notifInbox.rkTakTerbaca', { count: total.takTerbaca })}</p>
      )}

      <h3>{[t('notifInbox.rkTrade'), formatSummaryDate(hari)].filter(Boolean).join(' · ')}</h3>
      {hadTrades ? (
        <dl>
          {sources.map(
            ({ label, totals }) =>
              totals &&
              (totals.closed !== 0 || totals.open !== 0) && (
                <Row key={label} label={label} more={tradesOf(totals)}>
                  <Result of={totals.total_pnl} />
                </Row>
              ),
          )}
          <Row label={t('notifInbox.rkPnlTotal', { count: trade.total_closed })} strong>
            <Result of={trade.total_pnl} />
          </Row>
        </dl>
      ) : (
        <p>{t('notifInbox.rkNolTrade')}</p>
      )}

      {bot && (
        <>
          <h3>{t('notifInbox.rkBot')}</h3>
          <dl>
            <Row label={`${bot.running} running · margin ${fixed2(bot.margin)} USDT`}>
              <Result of={bot.upnl} />
            </Row>
          </dl>
        </>
      )}
    </div>
  );
}

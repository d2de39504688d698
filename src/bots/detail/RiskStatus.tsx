/*
 * Shows how much of a bot's limits is used up and what state the bot is in. `RiskStatus` decides
 * which rows apply and writes the status lines below them; the row components work out their own
 * figures and hand them to `RiskRow`. Figures about the bot come from the page, while free margin
 * and the exchange-wide grid capital come from service queries, and those rows stay away until
 * their data is there. Grids carry current drawdown and daily loss; for DCA bots the rows show
 * just the thresholds.
 */
import { numberOrNull } from '#base/numberOrNull';
import { botStatusLook } from '#bots/list/botStatusLook';
import { useBotAccounts } from '#bots/list/useBotAccounts';
import { gridCapitalQuery } from '#core/data/bots/botPageQueries';
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { formatDecimals } from '#core/format/decimals';
import { localeTag } from '#core/format/localeTag';
import { getTimeZone } from '#core/format/timeZone';
import { formatUsd, formatUsdInFull } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { accountModeAt, pickAccountSlot } from '#engines/bots/accountSlot';
import type { Bot } from '#engines/bots/Bot';
import { brakeOffFlags } from '#engines/bots/brakeOffFlags';
import type { GridBot } from '#engines/bots/GridBot';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { AccountMode } from '#records/units';
import { PanelHead } from '#ui/PanelHead';
import type { DcaPage, GridPage } from './BotPage';
import { LiquidationMeter } from './LiquidationMeter';
import { pauseCode, pauseReason } from './pauseReason';
import { RiskRow } from './RiskRow';

/** Text key of the note about active circuit breakers. */
function noteOf(ddOff: boolean, dailyOff: boolean): string {
  // The end of the key names the brake that is still on: with drawdown off and the daily limit on,
  // it is `footNoteDaily`.
  if (ddOff) return dailyOff ? 'footNoteOff' : 'footNoteDaily';
  return dailyOff ? 'footNoteDrawdown' : 'footNote';
}

/**
 * Percentage kept within 0 to 100 for the meter: 30 of 40 gives 75, 50 of 40 gives 100, and a
 * negative part gives 0. A limit of zero or less gives 0 instead of a division by zero.
 */
const share = (part: number, whole: number) => (whole > 0 ? Math.min(100, Math.max(0, (part / whole) * 100)) : 0);

/**
 * The status lines depend on each other: the plain status text appears only for a bot that isn't
 * running and has no `halt` text, so a bot that stands still always gets an explanation.
 */
export function RiskStatus({ page }: { readonly page: GridPage | DcaPage }) {
  const t = useTranslate();
  const { bot, events, result } = page;
  const { capitalLock, status } = bot;
  const { ddOff, dailyOff } = brakeOffFlags(bot);
  // One active brake is enough. If both are off, the running line loses its green tone and the
  // note about the brakes is shown even for a bot that isn't running.
  const isBraked = !(ddOff && dailyOff);
  const isRunning = status === 'running';
  // Events of an earlier pause may still be in the list, so they aren't consulted for a bot that
  // runs or is about to.
  const reason = isRunning || status === 'pending_activation' ? null : pauseReason(events);
  // A reason found in the events wins. Without one, a paused bot gets the general pause text only
  // while its daily limit is on; with the limit off, this is false and the plain status line steps
  // in.
  const halt = reason ? `⏸ ${reason}` : status === 'paused' && !dailyOff && t('botDetail.risk.footPaused');
  // Considers the first 200 events. The leading 0 covers an empty list, and events without a time
  // count as 0, so 0 means that no activity is known. The times are in seconds and are multiplied
  // by 1000 for `Date`.
  const last = Math.max(0, ...events.slice(0, 200).map(({ ts }) => ts ?? 0));
  // A grid counts its whole capital as used, a DCA bot the capital from the page's result. Without
  // a capital lock, the figure stands alone and has no meter.
  const used = bot.kind === 'grid' ? bot.capital : result.capital;
  return (
    <section>
      <PanelHead title={t('botDetail.risk.title')} />
      <div className="body">
        {!ddOff && <DrawdownRow bot={bot} />}
        {!dailyOff && <DailyRow bot={bot} />}
        <RiskRow
          label={t(bot.kind === 'grid' ? 'botDetail.risk.allocationUsed' : 'botDetail.risk.capitalUsed')}
          help={bot.kind === 'grid' ? t('botDetail.risk.allocationUsedTip') : undefined}
          used={capitalLock > 0 ? share(used, capitalLock) : undefined}
          tone="brand"
          text={capitalLock > 0 ? `${formatUsd(used, 0)} / ${formatUsd(capitalLock, 0)}` : formatUsd(used, 0)}
        />
        <FreeMarginRow bot={bot} />
        {bot.kind === 'grid' && <GlobalCapitalRow bot={bot} />}
        <LiquidationMeter page={page} />
        <div className="sm">
          {isRunning && <p className={isBraked ? 'upq' : 'mu'}>{t('botDetail.risk.footRunning')}</p>}
          {halt && <p className="wn">{halt}</p>}
          {status === 'paused' && pauseCode(events) === 'rcb_daily_loss' && (
            <p className="mu">{t('botRem.lanjutSendiri')}</p>
          )}
          {!isRunning && !halt && (
            <p className="mu">{t('botDetail.risk.footStatus', { status: botStatusLook(status).label })}</p>
          )}
          {bot.kind === 'grid' && last > 0 && (
            <p className="mu">
              {t('botDetail.risk.lastActivity')}:{' '}
              {new Date(last * 1000).toLocaleString(localeTag(), {
                month: 'short',
                day: 'numeric',
                hour: '2-digit',
                minute: '2-digit',
                hourCycle: 'h23',
                timeZone: getTimeZone(),
              })}
            </p>
          )}
          {(isRunning || !isBraked) && (
            <p className="mu">
              <RichText text={`botDetail.risk.${noteOf(ddOff, dailyOff)}`} tags={{ b: (words) => <b>{words}</b> }} />
            </p>
          )}
        </div>
      </div>
    </section>
  );
}

function DrawdownRow({ bot }: { readonly bot: Bot }) {
  const t = useTranslate();
  const label = t('botDetail.risk.maxDdBreaker');
  const most = bot.maxDdPct;
  // Null both for DCA bots and for grids without a reading; the row then states the threshold and
  // leaves out the meter.
  const now = bot.kind === 'grid' ? bot.ddPct : null;
  if (now === null) return <RiskRow label={label} text={t('botDetail.risk.thresholdPct', { pct: most })} />;
  return <RiskRow label={label} used={share(now, bot.maxDdPct)} text={`${formatDecimals(now, 1)}% / ${most}%`} />;
}

function DailyRow({ bot }: { readonly bot: Bot }) {
  const t = useTranslate();
  const label = t('botDetail.risk.dailyLossBreaker');
  const { dailyLossMode, dailyLossPct, dailyLossLimit } = bot;
  const limit = formatUsdInFull(dailyLossLimit);
  // Percent mode without a percentage falls back to the dollar limit, as `dailyLimitText` does in
  // the configuration rows.
  const percent = dailyLossMode === 'pct' && dailyLossPct ? dailyLossPct : null;
  const lost = bot.kind === 'grid' ? bot.dailyLossNow : null;
  // The check of the kind also narrows `bot` to a grid, which the use of `bot.capital` below
  // relies on.
  if (bot.kind !== 'grid' || lost === null) {
    const text =
      percent === null
        ? t('botDetail.risk.limitUsd', { amount: limit })
        : t('botDetail.risk.thresholdPct', { pct: percent });
    return <RiskRow label={label} text={text} />;
  }
  if (percent === null) {
    return <RiskRow label={label} used={share(lost, dailyLossLimit)} text={`${formatUsd(lost)} / ${limit}`} />;
  }
  // The loss is in dollars and the limit in percent, so the loss is first put in relation to the
  // capital. A loss of $15 on $500 is 3%; with a limit of 5% the meter stands at 60.
  const now = bot.capital > 0 ? (lost / bot.capital) * 100 : 0;
  return <RiskRow label={label} used={share(now, percent)} text={`${formatDecimals(now, 1)}% / ${percent}%`} />;
}

/**
 * A slot that isn't listed here yields undefined, which lets `FreeMarginRow` fall back to the
 * account mode of the exchange.
 */
const MODE_OF_SLOT: Readonly<Record<string, AccountMode>> = { bot: 'split', single_or_manual: 'shared' };

function FreeMarginRow({ bot }: { readonly bot: Bot }) {
  const t = useTranslate();
  const equity = useServiceQuery(equitySummaryQuery()).data;
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  const byDefault = useServiceQuery(profileQuery()).data?.account_mode;
  // The bot's own slot comes first, because the bot may sit on another account than the one the
  // keys and the profile point to now.
  const mode = (bot.accountSlot && MODE_OF_SLOT[bot.accountSlot]) ?? accountModeAt(bot.exchange, keys, byDefault);
  const free = numberOrNull(pickAccountSlot(equity?.per_exchange_slot_available?.[bot.exchange], mode));
  // An unknown total becomes 0 and merely empties the meter, whereas an unknown free amount hides
  // the row. With 200 in total and 50 free, the meter shows 75.
  const total = numberOrNull(pickAccountSlot(equity?.per_exchange_slot?.[bot.exchange], mode)) ?? 0;
  if (free === null) return null;
  return (
    <RiskRow
      label={t('botDetail.risk.freeMargin')}
      help={t('botDetail.risk.freeMarginTip')}
      used={total > 0 ? share(total - free, total) : 0}
      text={`${formatUsd(free)} ${t('botDetail.risk.freeMarginFree')}`}
    />
  );
}

/** Hidden for bots on another account than new ones use, because the service reports only on that one. */
function GlobalCapitalRow({ bot }: { readonly bot: GridBot }) {
  const t = useTranslate();
  const isElsewhere = useBotAccounts()(bot) !== null;
  const bound = useServiceQuery(gridCapitalQuery(bot.exchange)).data;
  // Both are fractions of 1. A ratio of 0.3 under a cap of 0.6 reads 30% / 60% and fills half the
  // meter. A missing cap turns into 0 and so hides the row below.
  const [ratio, cap] = [numberOrNull(bound?.ratio), numberOrNull(bound?.cap_fraction) ?? 0];
  if (isElsewhere || !bound?.supported || ratio === null || !(cap > 0)) return null;
  return (
    <RiskRow
      label={t('botDetail.risk.globalCapital')}
      help={t('botDetail.risk.globalCapitalTip')}
      used={share(ratio, cap)}
      text={`${formatDecimals(ratio * 100, 0)}% / ${formatDecimals(cap * 100, 0)}%`}
    />
  );
}

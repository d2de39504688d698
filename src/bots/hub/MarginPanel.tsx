/*
 * Shows how much of the equity on each exchange is bound by bots, and which pairs bind it.
 * `MarginPanel` keeps the capital records that have both equity and pairs and draws a `Margin` for
 * each; if there are none, it reserves room while something is loading, or renders nothing.
 * `Margin` has two ways to present a record: as a held and a reserved part if the record brings
 * these figures, or else as one committed sum.
 */
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useCapitalByExchange } from '#core/data/bots/useCapitalByExchange';
import { equitySummaryQuery } from '#core/data/equity';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { ExchangeCapital } from '#engines/bots/capitalByExchange';
import { isLiveBotStatus } from '#engines/bots/committedCapital';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Meter } from '#ui/Meter';
import { SkeletonRows } from '#ui/SkeletonRows';
import { Source } from '#ui/Source';
import { Tag } from '#ui/Tag';
import { TONE_CLASSES, type Tone } from '#ui/tone';
import { upTo } from '#ui/upTo';

/**
 * Pairs listed for one record at most; the others are only counted.
 */
const SHOWN_PAIRS = 6;
/** Free margin below this share of the equity is shown in red. */
const LOW = 0.1;

/**
 * Expects the used share of the equity in percent. Both limits belong to the higher level: 64.9
 * gives 'bull', 65 gives 'warn' and 85 gives 'bear'.
 */
function marginTone(percent: number): Tone {
  if (percent >= 85) return 'bear';
  return percent >= 65 ? 'warn' : 'bull';
}

/** Margin that bots use on each exchange. */
export function MarginPanel() {
  // The check for equity above 0 also protects `Margin`, which divides by it twice.
  const held = useCapitalByExchange().filter(({ equity, pairs }) => equity > 0 && pairs.length > 0);
  // These queries serve the placeholders only, by telling how many to expect and whether anything
  // is still loading. The figures themselves come from `useCapitalByExchange`. As hooks, they all
  // have to run before the early returns.
  const grid = useServiceQuery(gridBotsQuery());
  const dca = useServiceQuery(dcaBotsQuery());
  const keys = useServiceQuery(credentialsQuery());
  // Balances load after profile and keys, so these count as loading too.
  const answers = [useServiceQuery(profileQuery()), keys, useServiceQuery(equitySummaryQuery()), grid, dca];

  if (held.length === 0) {
    // Placeholders keep the space free, so that the buttons below don't move when the figures have loaded.
    const bots =
      grid.data && dca.data && [...grid.data.items, ...dca.data.items].filter(({ status }) => isLiveBotStatus(status));
    // Live bots are the best hint, but need both lists; until then the exchanges with keys are
    // used. An empty list of live bots counts as known and doesn't fall back to the keys.
    const known = bots ?? keys.data?.items;
    // Counts exchanges, not bots: live bots on A, A and B give 2 placeholders. One is assumed
    // while nothing is known.
    const expected = known ? new Set(known.map(({ exchange }) => exchange)).size : 1;
    // Once nothing is loading, no figures will follow, so the reserved room is given up.
    if (expected === 0 || !answers.some(({ isLoading }) => isLoading)) return null;
    return (
      <div className="plate margins">
        {upTo(expected).map((exchange) => (
          <SkeletonRows key={exchange} className="coming" rows={3} />
        ))}
      </div>
    );
  }
  return (
    <div className="plate margins">
      {held.map((capital) => (
        <Margin key={`${capital.exchange} ${capital.slot}`} of={capital} />
      ))}
    </div>
  );
}

function Margin({ of: capital }: { readonly of: ExchangeCapital }) {
  const t = useTranslate();
  const { exchange, equity, committed, pairs, slot, dualWallet, exchangeHeld, botReserved, freeGate } = capital;
  // Compares with undefined because 0 is a valid amount for each part. TypeScript carries these
  // checks through the constant, so the three values count as numbers wherever `isSplit` is true.
  const isSplit = exchangeHeld !== undefined && botReserved !== undefined && freeGate !== undefined;
  const free = isSplit ? freeGate : capital.free;
  // With 300 held and 150 reserved, 450 is used; on an equity of 1000 that is 45%, so the tone is
  // 'bull'. The meter gets the two parts separately.
  const used = isSplit ? exchangeHeld + botReserved : committed;
  // More margin than equity is cut to 100%: 1200 of 1000 counts as 100, not 120.
  const tone = marginTone(Math.min(100, Math.max(0, (used / equity) * 100)));
  const binding = pairs.filter((pair) => pair.committed > 0);
  // Of 8 pairs, 7 of them with margin, 6 are listed, "+1" stands for the seventh, and 1 is counted
  // as having no margin.
  const idle = pairs.length - binding.length;

  return (
    <section className="margin">
      <header>
        <h2>
          {t('marginPanel.title')} · {exchange.toUpperCase()}
        </h2>
        {dualWallet && <Tag>{t(slot === 'bot' ? 'marginPanel.walletBot' : 'marginPanel.walletMain')}</Tag>}
        <span className="end">
          {t('marginPanel.free')}{' '}
          <b className={free / equity < LOW ? 'dn' : 'up'}>
            <Figure text={formatUsd(free)} />
          </b>
        </span>
      </header>
      <Meter
        label={t('marginPanel.title')}
        value={isSplit ? exchangeHeld : committed}
        more={isSplit ? botReserved : 0}
        max={equity}
        tone={tone}
        text={`${formatUsd(used)} / ${formatUsd(equity)}`}
      />
      <p className="where">
        {isSplit ? (
          <>
            <span title={t('marginPanel.exchangeHeldTip')}>
              <i className={classes('key', TONE_CLASSES[tone])} />
              {t('marginPanel.exchangeHeld')} <Figure text={formatUsd(exchangeHeld)} />
            </span>
            <span title={t('marginPanel.botReservedTip')}>
              <i className={classes('key more', TONE_CLASSES[tone])} />
              {t('marginPanel.botReserved')} <Figure text={formatUsd(botReserved)} />
            </span>
            <span className="end" title={t('marginPanel.freeTip')}>
              {t('marginPanel.equity')} <Figure text={formatUsd(equity)} />
            </span>
          </>
        ) : (
          <span title={t('marginPanel.committedTip')}>
            {t('marginPanel.committed')} <Figure text={`${formatUsd(committed)} / ${formatUsd(equity)}`} />
          </span>
        )}
      </p>
      <ul>
        {binding.slice(0, SHOWN_PAIRS).map(({ pair, kind, committed: bound, running }) => (
          <li key={`${kind} ${pair}`} className={classes(!running && 'rests')}>
            <Source of={kind}>
              <b>{pair.replace(/usdt$/i, '')}</b> {kind === 'grid' ? 'Grid' : 'DCA'}
            </Source>
            <Figure text={formatUsd(bound, bound < 10 ? 2 : 0)} />
          </li>
        ))}
      </ul>
      {(binding.length > SHOWN_PAIRS || idle > 0) && (
        <p className="rest">
          {binding.length > SHOWN_PAIRS && <span className="n">+{binding.length - SHOWN_PAIRS}</span>}
          {idle > 0 && <span title={t('marginPanel.noMarginTip')}>{t('marginPanel.noMargin', { n: idle })}</span>}
        </p>
      )}
    </section>
  );
}

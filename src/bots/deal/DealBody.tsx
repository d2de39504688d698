/*
 * Draws the body of a DCA bot's tile: the next buy while it holds nothing, or the open deal with
 * its profit, exits and price scale. DealBody derives the shared figures once and decides which
 * parts appear; NextStep and DealCourse render them. Holdings, not the status, decide whether a
 * deal is open. The averaging ladder supplies the next order, and nextAveraging is used both for
 * its amount and for its distance. Price and profit may be null while unknown, and the parts that
 * depend on them adapt.
 */
import { Clock, Pause } from 'lucide-react';
import type { ReactNode } from 'react';
import { isPositive } from '#base/isPositive';
import { forDirection } from '#core/data/bots/forDirection';
import { botPrice } from '#core/format/botPrice';
import { BOT_STATE_KEYS, heldDealKey } from '#core/format/botStates';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import type { DcaLadderRow } from '#engines/bots/buildDcaLadder';
import { isLiveBotStatus } from '#engines/bots/committedCapital';
import { dcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import { dcaHoldingsQty } from '#engines/bots/dcaHoldingsQty';
import { dcaLadderOf } from '#engines/bots/dcaLadderOf';
import { botKeepsBuying } from '#engines/bots/dcaSchedule';
import { dcaScheduleLabel } from '#engines/bots/dcaScheduleLabel';
import { dealWorth } from '#engines/bots/dealWorth';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { Course } from './Course';
import type { DealBot } from './DealBot';
import { Pips } from './Pips';
import { timeToBuy } from './timeToBuy';
import './dealBody.css';

interface DealBodyProps {
  readonly bot: DealBot;
  /** Current price of the pair, and profit if the deal were closed now. Null while unknown. */
  readonly price: number | null;
  readonly unrealized: number | null;
  /** Pairs whose bots hold the margin that this bot needs for its next buy. */
  readonly blockedBy?: readonly string[] | null;
  /** Whether the service does not run the bot at the moment, so that the time of its next buy is unknown. */
  readonly isIdle?: boolean;
}

/** The next averaging order of an open deal; undefined if none is left. */
function nextAveraging(bot: DealBot): DcaLadderRow | undefined {
  // Finds the row to fill next. If all orders of a live ladder are placed, findIndex gives -1, and
  // reading that row gives undefined. Without a ladder, the first buy opens the deal and is no
  // averaging order: after 1 buy the next row is 0, after 3 buys it is 2.
  const { status, soEnabled, soLadderLive, buysCount } = bot;
  if (!soEnabled || status === 'stopped') return undefined;
  // Without a ladder from the service, the buys are counted.
  const next = soLadderLive ? soLadderLive.findIndex(({ placed }) => !placed) : buysCount - 1;
  // The position found in the live ladder is used for the rows of dcaLadderOf, so both must list
  // the orders in the same sequence.
  return dcaLadderOf(bot, 'all')?.rows[next];
}

/** Number of buys in a deal with all its averaging orders. Buys by hand or by webhook come on top of them. */
function mostBuys({ soLadderLive, buysCount }: DealBot, soCount: number): number {
  // Buys beyond the averaging orders are the opening one and any extra ones, at least 1. With 5
  // averaging orders, 2 of them placed, and 4 buys made, 4 - 2 = 2 come on top, which gives 7.
  // Without a ladder all 5 are assumed to be averaged, so 3 buys give 5 + 1 = 6.
  const averaged = soLadderLive?.filter(({ placed }) => placed).length ?? soCount;
  return soCount + Math.max(1, buysCount - averaged);
}

/** Distance to the take profit in percent. A stopped bot has none at the exchange any more. */
const targetOf = ({ status, takeProfitPct }: DealBot): number | null => (status === 'stopped' ? null : takeProfitPct);

/**
 * Whole numbers lose their decimals, others keep one: 4 stays "4" and 2.5 stays "2.5".
 */
const compact = (figure: number) => formatDecimals(figure, Number.isInteger(figure) ? 0 : 1);

/** Next step of a DCA bot, or its open deal. */
export function DealBody({ bot, price, unrealized, blockedBy, isIdle = false }: DealBodyProps) {
  const t = useTranslate();
  const quantity = dcaHoldingsQty(bot);
  const isOpen = quantity > 0;
  const capital = dcaCapitalInUse(bot);
  // Capital that the full ladder would need, worked out just for a bot with averaging and no open
  // deal. The ladder gets a copy of the bot with capitalLock set to 0, so the bot itself is
  // unchanged. The result can be null or undefined, hence the loose checks against null below.
  const planned = isOpen || !bot.soEnabled ? null : dcaLadderOf({ ...bot, capitalLock: 0 }, 'all')?.modalMax;
  // Buys by the clock or by signals have no number that they end with.
  const steps = bot.soEnabled && bot.soCount !== null && !botKeepsBuying(bot) ? mostBuys(bot, bot.soCount) : null;
  const word = (key: string) => t(forDirection(`dcaList.row.${key}`, bot));

  // A bot whose status is not live still shows this step while it holds something, unless it is a
  // paper bot. The line with the buys appears if it has a total to count towards, invested capital
  // or a planned amount.
  return (
    <div className="deal">
      {(isLiveBotStatus(bot.status) || (isOpen && !bot.isPaper)) && (
        <NextStep bot={bot} isOpen={isOpen} capital={capital} unrealized={unrealized} isIdle={isIdle} />
      )}
      {blockedBy && (
        <p className="mu">
          {t('dcaList.row.marginRaceUsedBy')} <b>{listOf(blockedBy, t('dcaList.row.marginRaceAnd'))}</b>
        </p>
      )}
      {(steps !== null || (isOpen && capital > 0) || planned != null) && (
        <p className="line">
          <span>
            {word('buys')} {steps !== null && <Pips made={bot.buysCount} of={steps} />}{' '}
            <b className="n">{steps === null ? bot.buysCount : `${bot.buysCount}/${steps}`}</b>
          </span>
          {isOpen ? (
            <Amount label={t('dcaList.row.invested')} usd={capital} />
          ) : (
            planned != null && <Amount label={t('dcaList.row.plannedLadder')} usd={planned} />
          )}
        </p>
      )}
      {isOpen && <DealCourse bot={bot} price={price} />}
      {isOpen && (
        <p className="line">
          <span>
            {word('holdings')}{' '}
            <b className="n">
              {formatDecimals(quantity, quantity < 1 ? 4 : 2)} {bot.base}
            </b>
          </span>
          <Amount label={t('dcaList.row.value')} usd={dealWorth(capital, unrealized)} />
        </p>
      )}
    </div>
  );
}

const Amount = ({ label, usd }: { readonly label: string; readonly usd: number | null }) => (
  <span>
    {label}{' '}
    <b>
      <Figure text={formatUsd(usd, 0)} />
    </b>
  </span>
);

/**
 * Number of pairs spelled out before the rest is merely counted.
 */
const NAMED = 3;

/** "BNB, SOL dan XRP +2" */
function listOf(names: readonly string[], and: string): string {
  // The slice is a copy, so pop() leaves the caller's list alone. Four names give the first two
  // joined by a comma, the third after the "and" word, and "+1". A single name stands alone, and
  // an empty list gives an empty text.
  const shown = names.slice(0, NAMED);
  const last = shown.pop() ?? '';
  const text = shown.length > 0 ? `${shown.join(', ')} ${and} ${last}` : last;
  return names.length > NAMED ? `${text} +${names.length - NAMED}` : text;
}

interface NextStepProps {
  readonly bot: DealBot;
  readonly isOpen: boolean;
  readonly capital: number;
  readonly unrealized: number | null;
  readonly isIdle: boolean;
}

/**
 * Three lines: what the bot is doing and for how long, what it waits for beside its net profit,
 * and the next order or amount beside the profit in percent.
 */
function NextStep({ bot, isOpen, capital, unrealized, isIdle }: NextStepProps) {
  const t = useTranslate();
  const { status, amountPerBuy, dealAge, idleAge } = bot;
  // Without an open deal there is no profit to show, even if the caller passes one.
  const net = isOpen ? unrealized : null;
  // Needs capital above zero to divide by. A profit of 5 on 200 gives 2.5.
  const percent = net !== null && capital > 0 ? (net / capital) * 100 : null;
  const next = nextAveraging(bot);
  // The idle time is shown just for a running bot, and only while it has no open deal.
  const idle = status === 'running' && idleAge;
  return (
    <div className="next-step">
      <p className="line">
        <span>{t(isOpen ? 'dcaList.row.managingDeal' : forDirection('dcaList.row.nextPurchase', bot))}</span>
        {isOpen
          ? dealAge && <span title={t('dcaList.row.dealAgeTip')}>{dealAge}</span>
          : idle && <span title={t('dcaList.row.idleAgeTip')}>{idle}</span>}
      </p>
      <p className="line">
        <Condition bot={bot} isOpen={isOpen} isIdle={isIdle} />
        {net !== null && (
          <span className={classes('net', net >= 0 ? 'up' : 'dn')} title={t('dcaList.card.unrealized')}>
            <Figure text={formatSignedUsd(net)} /> <small>net</small>
          </span>
        )}
      </p>
      <p className="line">
        {isOpen ? (
          <span>
            {next ? (
              <>
                {t('dcaList.row.avgOrder')} <b className="n">${compact(next.margin)}</b>
              </>
            ) : (
              t(heldDealKey(bot))
            )}
          </span>
        ) : (
          <span>
            <b>
              <Figure text={formatUsd(amountPerBuy, 0)} />
            </b>{' '}
            · {dcaScheduleLabel(bot)}
          </span>
        )}
        {percent !== null && (
          <span
            className={percent >= 0 ? 'up' : 'dn'}
            title={t((bot.leverage ?? 1) > 1 ? 'botDetail.kpi.grid.netPctRoeTip' : 'dcaList.netPctTooltip')}
          >
            <Figure text={`${percent >= 0 ? '+' : ''}${formatDecimals(percent)}%`} />
          </span>
        )}
      </p>
    </div>
  );
}

const capitalized = (text: string) => text.slice(0, 1).toUpperCase() + text.slice(1);

/**
 * The first condition that fits wins. A pause hides the exits of an open deal, and an open deal
 * hides the wait for the next buy.
 */
function Condition({ bot, isOpen, isIdle }: Pick<NextStepProps, 'bot' | 'isOpen' | 'isIdle'>): ReactNode {
  const t = useTranslate();
  const waits = (text: string, isQuiet = false) => (
    <span className={isQuiet ? 'what mu' : 'what'}>
      <Icon of={Clock} size="s" /> {text}
    </span>
  );
  if (bot.status === 'paused') {
    return (
      <span className="what mu">
        <Icon of={Pause} size="s" /> {t('dcaList.row.paused')}
      </span>
    );
  }
  if (isOpen) return <span className="what">{exitsOf(bot) || t('dcaList.row.holding')}</span>;
  if (bot.status === 'pending_activation') return waits(t(BOT_STATE_KEYS.pending));
  // Not computed for an idle bot or one that isn't running, so no countdown appears for a buy that
  // nobody will make.
  const time = isIdle || bot.status !== 'running' ? null : timeToBuy(bot.nextBuyAt);
  // A time still ahead is shown at once. 'due' is held back until the manual and filter cases are
  // checked, because a due bot with a filter waits for its filter and not for the clock.
  if (time !== null && time !== 'due') return <span className="what n">{time}</span>;
  if (bot.scheduleMode === 'manual') {
    return waits(capitalized(t(forDirection('dcaList.nextBuy.manual', bot))), true);
  }
  if (bot.hasFilter && !isIdle) return waits(capitalized(t('dcaList.nextBuy.waitingFilter')));
  if (time === 'due') return waits(t('dcaList.row.dueNow'));
  return waits(t('dcaList.row.waitingTrigger'), true);
}

/** Distance from the first buy to the next averaging order, and take profit: "-2.5% · TP +4%". */
function exitsOf(bot: DealBot): string {
  // If neither an averaging order nor a take profit remains, the result is an empty text, and
  // Condition shows the "holding" label instead.
  const next = nextAveraging(bot);
  const target = targetOf(bot);
  const isShort = bot.direction === 'short';
  // Signs follow the side of the deal. A short averages above its entry and takes profit below it,
  // so 2.5 and 4 become "+2.5% · TP −4%".
  return [
    next && `${isShort ? '+' : '-'}${compact(Number(next.devPct))}%`,
    target !== null && `TP ${isShort ? '−' : '+'}${compact(target)}%`,
  ]
    .filter(Boolean)
    .join(' · ');
}

function DealCourse({ bot, price }: Pick<DealBodyProps, 'bot' | 'price'>) {
  const t = useTranslate();
  const { avgEntry, direction } = bot;
  // Everything below is relative to the average entry, which also serves as a divisor, so without
  // a positive one there is no scale.
  if (!isPositive(avgEntry)) return null;
  // Keeps the space free, so that the buttons below don't move when the price has loaded.
  if (price === null) return <div className="course-place" />;
  const isShort = direction === 'short';
  const percent = targetOf(bot);
  // At an entry of 100 and 4 percent, the target is 104 for a long bot and 96 for a short one.
  const target = percent === null ? null : avgEntry * (1 + ((isShort ? -1 : 1) * percent) / 100);
  const isAbove = price > avgEntry;
  // A short gains when the price is not above its entry: at 95 against 100, isAbove is false and
  // isShort is true. A price equal to the entry counts as a loss for a long bot and as a gain for
  // a short one.
  const isGain = isAbove !== isShort;
  // The order here is free, because Course sorts the marks by price. The target is left out if
  // there is no take profit.
  const marks = [
    {
      id: 'market' as const,
      at: price,
      label: (
        <span>
          {t('dcaList.row.market')} <b className="n">{botPrice(price)}</b>
        </span>
      ),
    },
    {
      id: 'entry' as const,
      at: avgEntry,
      label: (
        <span>
          {t('dcaList.row.avgEntry')} <b className="n">{botPrice(avgEntry)}</b>
        </span>
      ),
    },
    ...(target === null
      ? []
      : [
          {
            id: 'target' as const,
            at: target,
            label: (
              <span title={t('dcaList.tpGrossHint')}>
                TP <b className="n">{botPrice(target)}</b> {t('dcaList.tpGrossTag')}
              </span>
            ),
          },
        ]),
  ];
  // Unsigned, since the arrow shows the direction.
  const moved = formatDecimals(Math.abs(((price - avgEntry) / avgEntry) * 100));
  // The two distances have different bases: "moved" is relative to the entry, "left" to the
  // current price. With entry 100, price 96 and target 104 they are 4% and 8.3%.
  return (
    <Course
      text={`${t('dcaList.row.market')} ${botPrice(price)}, ${t('dcaList.row.avgEntry')} ${botPrice(avgEntry)}`}
      marks={marks}
      isGain={isGain}
      moved={
        <span className={isGain ? 'up' : 'dn'} title={t('dcaList.row.priceMoveTip')}>
          {isAbove ? '↑' : '↓'} <Figure text={`${moved}%`} />
        </span>
      }
      left={
        target !== null && (
          <span>
            <Figure text={`${formatDecimals((Math.abs(target - price) / price) * 100, 1)}%`} /> {t('dcaList.row.toTp')}
          </span>
        )
      }
    />
  );
}

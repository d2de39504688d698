/*
 * Draws one bot as a pressable tile: a header with state, pair and kind, a line with the result,
 * and facts that differ between grid and DCA bots. The values arrive already computed in a
 * ShownBot, so the card mainly chooses texts and tones. Pressing the tile calls onOpen, while the
 * pair has its own button that calls onChart.
 */
import { memo } from 'react';
import { ExchangeLogo } from '#blocks/marks/ExchangeLogo';
import { timeUntilShort } from '#core/format/ages';
import { botPrice } from '#core/format/botPrice';
import { BOT_STATE_KEYS, heldDealKey } from '#core/format/botStates';
import { pairName } from '#core/format/pairName';
import { formatChangeBadge } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import { MISSING } from '#core/format/writeNumber';
import type { Bot } from '#engines/bots/Bot';
import type { BotState } from '#engines/bots/botStateOf';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import { dcaScheduleLabel } from '#engines/bots/dcaScheduleLabel';
import type { GridBot } from '#engines/bots/GridBot';
import { isDcaSpent } from '#engines/bots/isDcaSpent';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Dot } from '#ui/Dot';
import { Figure } from '#ui/Figure';
import { PressableTile } from '#ui/PressableTile';
import { Scale } from '#ui/Scale';
import { Tag } from '#ui/Tag';
import type { Tone } from '#ui/tone';
import type { ShownBot } from './sortBots';
import './botCard.css';

/**
 * The mapped type demands a tone for each BotState, so a state added there fails type checking
 * until it gets one here. Filter and armed share a tone; the title and the hidden text tell them
 * apart.
 */
const TONES: { readonly [State in BotState]: Tone } = {
  pending: 'brand',
  active: 'bull',
  armed: 'warn',
  filter: 'warn',
  margin: 'bear',
  paused: 'quiet',
};

interface BotCardProps extends ShownBot {
  /** Opens the list that contains the bot. */
  readonly onOpen: (bot: Bot) => void;
  /**
   * Opens the chart for the bot's pair; called from the button inside the header.
   */
  readonly onChart: (bot: Bot) => void;
}

/**
 * Memoised, so React skips a render when all props are identical to the previous ones. A result of
 * exactly 0 counts as a gain in both the tag and the result line. The label beside the result
 * separates grid bots from the others, because their figures cover different spans.
 */
export const BotCard = memo(function BotCard(props: BotCardProps) {
  const { bot, state, pnl, percent, price, isOld, onOpen, onChart } = props;
  const t = useTranslate();
  const { pair, kind, direction, exchange } = bot;
  // The quote can be absent, in which case the header leaves out the slash as well.
  const { base, quote } = pairName(pair);
  return (
    <PressableTile
      className={classes('dash-bot', isOld && 'old')}
      label={t('dash.openBots', { pair })}
      onOpen={() => onOpen(bot)}
    >
      <header>
        <span title={t(`${BOT_STATE_KEYS[state]}Tip`)}>
          <Dot tone={TONES[state]} />
          <span className="vh">{t(BOT_STATE_KEYS[state])}</span>
        </span>
        <button type="button" className="reach" title={t('dash.openChart', { pair })} onClick={() => onChart(bot)}>
          <b>{base}</b>
          {quote && <span className="mu">/{quote}</span>}
        </button>
        <Tag tone={pnl >= 0 ? 'bull' : 'bear'}>{kind}</Tag>
        {kind === 'grid' && direction === 'short' && <Tag tone="bear">{t('gridList.directionShort')}</Tag>}
        {kind === 'grid' && direction === 'neutral' && <Tag>{t('gridList.directionNeutral')}</Tag>}
        <span className="end" title={exchange}>
          <ExchangeLogo slug={exchange.toLowerCase()} />
        </span>
      </header>
      <p className={pnl >= 0 ? 'result up' : 'result dn'}>
        <Figure className="lg b" text={formatSignedUsd(pnl)} />
        <Figure className="sm" text={formatChangeBadge(percent).text} />
        <span className="end mu">{t(kind === 'grid' ? 'journal.bots.pnlTagLife' : 'journal.bots.pnlTagDeal')}</span>
      </p>
      {bot.kind === 'grid' ? <GridFacts bot={bot} price={price} /> : <DcaFacts bot={bot} />}
    </PressableTile>
  );
});

/**
 * Without a price the scale is left out, but the bounds, preset and number of fills still appear.
 */
function GridFacts({ bot, price }: { readonly bot: GridBot; readonly price: number | null }) {
  const t = useTranslate();
  const { lowRange, highRange, preset, trades } = bot;
  // Formatted once for the scale's text and the line below it. The scale itself gets the raw
  // bounds and price, since it needs numbers to place the marker.
  const [low, high] = [botPrice(lowRange), botPrice(highRange)];
  return (
    <>
      {price !== null && (
        <Scale
          text={t('dash.inRange', { price: botPrice(price), low, high })}
          left={lowRange}
          right={highRange}
          now={price}
        />
      )}
      <p className="facts">
        <span className="n">
          {low}
          <span className="vh"> low</span>
        </span>
        <span>
          <b>{preset}</b> · {trades} fills
        </span>
        <span className="n">
          {high}
          <span className="vh"> high</span>
        </span>
      </p>
    </>
  );
}

/**
 * The wording follows the direction: a short bot sells on its schedule, so its texts speak of
 * sells where others speak of buys.
 */
function DcaFacts({ bot }: { readonly bot: DcaBot }) {
  const t = useTranslate();
  const isShort = bot.direction === 'short';
  // MISSING serves as the sign that no next time is known. The schedule line is then dropped, and
  // the amount moves to the facts line so that it isn't lost. If a time is known but the bot is
  // spent, a text about the held deal takes the place of both the time and the amount.
  const next = timeUntilShort(bot.nextBuyAt);
  // The two parts are joined without a space, so any separator has to come from the translated
  // suffix.
  const amount = formatUsd(bot.amountPerBuy) + t(isShort ? 'dash.botDir.perSell' : 'dash.botDir.perBuy');
  return (
    <>
      {next !== MISSING && (
        <p className="sm mu">
          {isDcaSpent(bot) ? (
            t(heldDealKey(bot))
          ) : (
            <>
              {t(isShort ? 'dash.botDir.nextSell' : 'dash.botDir.nextBuy')} {next} · <span className="n">{amount}</span>
            </>
          )}
        </p>
      )}
      <p className="facts">
        <span>
          <b>{bot.preset}</b> · {dcaScheduleLabel(bot)} · {bot.buysCount}&nbsp;
          {t(isShort ? 'dash.botDir.sells' : 'dash.botDir.buys', { count: bot.buysCount })}
          {next === MISSING && ` · ${amount}`}
        </span>
        <span className="n">{formatUsd(dcaCapitalInUse(bot))} deployed</span>
      </p>
    </>
  );
}

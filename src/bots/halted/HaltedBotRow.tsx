/*
 * Shows one halted bot with the reason, the loss against its limit, the realized result, the time
 * of the halt and what can happen next. Texts for the amounts come from `haltedFigures`, while the
 * scale needs plain numbers and reads them from the bot itself. Ages are counted up to the time of
 * the service's answer, not to the time of drawing. The row starts nothing itself but calls
 * `onStart`.
 */
import { DAY_MS } from '#base/durations';
import { numberOrNull } from '#base/numberOrNull';
import { PairCell } from '#blocks/pairs/PairCell';
import { shortMoment } from '#core/format/ages';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { wallClock } from '#core/format/timeZone';
import { useTranslate } from '#i18n/useTranslate';
import type { HaltedStrategy } from '#records/botControl';
import type { UnixMs } from '#records/units';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Scale } from '#ui/Scale';
import { Tag } from '#ui/Tag';
import { haltReason } from './changeHaltedBot';
import { haltedFigures } from './haltedFigures';

/** Numbers the days in the user's time zone, so that days between two times can be counted. */
const dayNumber = (time: UnixMs) => Math.floor(wallClock(new Date(time)).getTime() / DAY_MS);

interface HaltedBotRowProps {
  /**
   * A `next_action` of 'none' puts an explanation in place of the button. Other values keep the
   * button, and 'activate' changes its label.
   */
  readonly bot: HaltedStrategy;
  /** Time of the service's answer. */
  readonly knownAt: UnixMs;
  readonly isBusy: boolean;
  readonly onStart: () => void;
}

export function HaltedBotRow({ bot, knownAt, isBusy, onStart }: HaltedBotRowProps) {
  const t = useTranslate();
  const { pair, exchange, kind, trigger, next_action, halted_at } = bot;
  // Each may be missing. A missing loss or realized result is replaced by the `unknown` text, and
  // the part about the limit needs both loss and limit.
  const { loss, limit, realized } = haltedFigures(bot);
  // Signs are dropped, as the scale runs from 0 up to the limit: -12 against -15 becomes 12 of 15.
  // A missing value becomes 0, and with a limit of 0 the scale is left out.
  const [reached, most] = [Math.abs(numberOrNull(bot.nilai) ?? 0), Math.abs(numberOrNull(bot.ambang) ?? 0)];
  // Only a 'soft_sl' halt is toned as a warning; the tag and the scale share the tone.
  const tone = trigger === 'soft_sl' ? 'warn' : 'bear';
  // `halted_at` is in seconds and `knownAt` in milliseconds. Calendar days are counted, not spans
  // of 24 hours: a halt at 23:00 with an answer at 01:00 the next day gives 1. Without a time the
  // result is -1, and a negative number hides the text about days.
  const days = halted_at ? dayNumber(knownAt) - dayNumber(halted_at * 1000) : -1;
  // Every kind other than 'grid' is named DCA.
  const kindName = kind === 'grid' ? 'Grid' : 'DCA';
  const unknown = <span className="mu">{t('botRem.tidakTercatat')}</span>;
  return (
    <li>
      <PairCell
        pair={pair ?? ''}
        size="l"
        quote
        detail={[kindName, exchange && exchangeDisplayName(exchange)].filter(Boolean).join(' · ')}
      />
      <span>
        <Tag tone={tone}>{haltReason(bot)}</Tag>
      </span>
      <div className="stat">
        <span className="lab">{t('botRem.field.dd')}</span>
        <span className="v n">
          {loss ?? unknown} {loss && limit && <small className="mu">{t('botRem.dariBatas', { batas: limit })}</small>}
        </span>
        {loss && limit && most > 0 && (
          <Scale
            text={`${loss} ${t('botRem.dariBatas', { batas: limit })}`}
            left={0}
            right={most}
            from={0}
            now={reached}
            tone={tone}
          />
        )}
      </div>
      <div className="stat">
        <span className="lab">{t('botRem.field.realized')}</span>
        <span className={classes('v n', Number(bot.pnl_usd) < 0 && 'dn')}>{realized ?? unknown}</span>
      </div>
      <div className="stat">
        <span className="lab">{t('botRem.field.kapan')}</span>
        <span className="v">
          {halted_at ? shortMoment(halted_at * 1000, 'numeric') : unknown}{' '}
          {days >= 0 && (
            <small className="mu">{days === 0 ? t('botRem.hariIni') : t('botRem.hariLalu', { count: days })}</small>
          )}
        </span>
      </div>
      {next_action === 'none' ? (
        <p className="next">
          <b className="dn">{t('botRem.kunciJudul')}</b> {t('botRem.kunciTeks', { kind: kindName })}
        </p>
      ) : (
        <p className="next">
          {t(trigger === 'daily_loss' ? 'botRem.lanjutSendiri' : 'botRem.aksiNota')}
          <Button about={pair ?? undefined} busy={isBusy} onClick={onStart}>
            {isBusy ? t('botRem.sedang') : t(next_action === 'activate' ? 'botRem.btnAktifkan' : 'botRem.btnLanjutkan')}
          </Button>
        </p>
      )}
    </li>
  );
}

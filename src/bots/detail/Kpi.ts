import { DAY_MS } from '#base/durations';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedPercent } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { serviceNow } from '#core/http/serviceClock';
import type { Bot } from '#engines/bots/Bot';
import { translate as t } from '#i18n/catalogue';

/** Key figure at the top of a bot's page. */
export interface Kpi {
  /** Last part of the label's text key. */
  readonly id: string;
  readonly text: string | null;
  readonly tone?: 'up' | 'dn' | 'wn';
  readonly title?: string;
  /** Small word after the figure. */
  readonly tag?: string;
  /** Whether it is one of the two large figures. */
  readonly leads?: boolean;
}

export const money = (id: string, amount: number | null, more: Partial<Kpi> = {}): Kpi => ({
  id,
  text: formatSignedUsd(amount),
  ...(amount !== null && { tone: amount >= 0 ? 'up' : 'dn' }),
  ...more,
});

/** Distance from the current price: " (+3.7%)". */
export function distance(to: number, price: number | null): string {
  if (price === null) return '';
  return ` (${formatSignedPercent((to / price - 1) * 100, 1)})`;
}

/** Return per year if the bot went on earning as it has so far, without compounding. */
export function yearlyKpi(bot: Bot, realized: number, capital: number): Kpi {
  const days = (serviceNow() - Date.parse(bot.createdAt)) / DAY_MS;
  const percent = (realized / capital / days) * 36_500;
  const isKnown = days >= 1 && capital > 0 && Number.isFinite(percent);
  if (!isKnown) return { id: 'aprRunning', text: null, title: t('botDetail.kpi.aprTooShort') };
  return {
    id: 'aprRunning',
    text: `${formatSignedPercent(percent, 0)}/${t('botDetail.kpi.aprYr')}`,
    tone: percent >= 0 ? 'up' : 'dn',
    title: t('botDetail.kpi.aprTip', { days: formatDecimals(days, 1) }),
  };
}

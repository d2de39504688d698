import type { JsonObject } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { isUnanswered, readApiError } from '#core/http/readApiError';
import { translate, translateCode } from '#i18n/catalogue';
import { formatDetailNumber } from './decimals';
import { exchangeDisplayName } from './exchangeNames';

function figureText(name: string, value: unknown): string | null {
  if (typeof value !== 'string' && typeof value !== 'number') return null;
  const number = numberOrNull(value);
  if (name === 'risk_pct' && number !== null) return formatDetailNumber(number * 100, 2);
  return formatDetailNumber(value, name.endsWith('_usdt') ? 2 : 10) || null;
}

/**
 * The client's own text for a code: `PRICE_UNAVAILABLE` is `galatKode.priceUnavailable`. Null if there is none, or if
 * the service has not sent the figures that it contains.
 */
function codeText(code: string, figures: JsonObject = {}): string | null {
  const name = code.toLowerCase().replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
  const text = translateCode(`galatKode.${name}`, '').replace(
    /\{\{(\w+)\}\}/g,
    (placeholder, figure: string) => figureText(figure, figures[figure]) ?? placeholder,
  );
  return text && !text.includes('{{') ? text : null;
}

function zeroBalanceText(exchange: string): string | null {
  const name = exchangeDisplayName(exchange);
  const hint = codeText(`RCB_HINT_${name}`) ?? codeText('RCB_HINT_DEFAULT');
  return codeText('RCB_BLOCK', { exchange: name || 'exchange', hint });
}

function ownText(code: string, details: JsonObject, exchange: string): string | null {
  if (code === 'RCB_BLOCK') return zeroBalanceText(exchange);
  const isAboutSide = code === 'SL_DIRECTION_INVALID';
  return codeText(isAboutSide ? `${code}_${details.direction === 'short' ? 'SHORT' : 'LONG'}` : code, details);
}

interface RefusalContext {
  readonly exchange?: string;
  /** Text for a failure without a known reason. */
  readonly fallback?: string;
}

/** Why something was refused, and what to do about it. Toasts, dialogs and forms all use this text. */
export function refusalText(error: unknown, { exchange = '', fallback }: RefusalContext = {}): string {
  const refusal = readApiError(error);
  if (!refusal || isUnanswered(error)) return fallback ?? translate('aksiGagal.jawabanHilang');
  const { status, words, details } = refusal;
  const code = refusal.code ?? (status === 429 ? 'TOO_MANY_REQUESTS' : null);
  const own = code && ownText(code, details ?? {}, exchange);
  // An exchange's own reason says more than our text.
  const text = code === 'ORDER_REJECTED' ? (words ?? own) : (own ?? words);
  return text ?? fallback ?? code ?? translate('galatKode.refused', { status });
}

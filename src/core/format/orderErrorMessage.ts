/*
 * Turns whatever a failed order threw into one text for the user. `orderErrorMessage` prefers the
 * service's refusal and picks a text by its code, with figures from the details where the text
 * needs them. Without words from the service, the HTTP status decides, and then the message of the
 * error itself. Each step falls through to a more general one, so there is a text for any input.
 */
import { at, isObject, type JsonObject } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { isApiError } from '#core/http/apiError';
import { errorCodeOf, serverErrorMessage } from '#core/http/errorEnvelope';
import { translate } from '#i18n/catalogue';
import { formatDetailNumber } from './decimals';
import { exchangeDisplayName } from './exchangeNames';

/** The texts of refusals that need no figures, by the service's code. */
const ORDER_ERROR_KEYS: ReadonlyMap<string, string> = new Map([
  ['UNSUPPORTED_TYPE', 'orderPanel.errUnsupportedType'],
  ['SL_REQUIRED', 'orderPanel.errSlRequired'],
  ['EMERGENCY_ACTIVE', 'orderPanel.errEmergencyActive'],
  ['BOT_PAUSED', 'orderPanel.errBotPaused'],
  ['LOCKDOWN_CHECK_FAILED', 'orderPanel.errLockdownCheck'],
  ['BOT_LIMIT_NEEDS_SL_TP', 'orderPanel.errBotLimitNeedsSlTp'],
  ['PRICE_REQUIRED', 'orderPanel.errPriceRequired'],
  ['SL_BELOW_ZERO', 'orderPanel.errSlBelowZero'],
  ['SL_COMPUTE_FAILED', 'orderPanel.errSlComputeFailed'],
  ['BOT_LIMIT_INVALID', 'orderPanel.errBotLimitInvalid'],
]);

/** Where an exchange wants the money to lie. */
const HINTS: ReadonlyMap<string, string> = new Map([
  ['htx', 'orderPanel.rcbHintHtx'],
  ['bybit', 'orderPanel.rcbHintBybit'],
  ['binance', 'orderPanel.rcbHintBinance'],
  ['okx', 'orderPanel.rcbHintOkx'],
  ['bitget', 'orderPanel.rcbHintBitget'],
  ['kucoin', 'orderPanel.rcbHintKucoin'],
  ['gate', 'orderPanel.rcbHintGate'],
  ['gateio', 'orderPanel.rcbHintGate'],
  ['mexc', 'orderPanel.rcbHintMexc'],
  ['bingx', 'orderPanel.rcbHintBingx'],
]);

/**
 * The exchange is looked up in small letters, so "GateIO" finds its hint too. One without an entry
 * gets the default hint, and one without a display name is called "exchange".
 */
function zeroBalanceMessage(exchange: string): string {
  const hint = HINTS.get(exchange.toLowerCase()) ?? 'orderPanel.rcbHintDefault';
  return translate('orderPanel.rcbZeroBalance', {
    ex: exchangeDisplayName(exchange) || 'exchange',
    hint: translate(hint),
  });
}

/**
 * Anything but a text or number becomes empty, which lets callers put "?" in its place. The number
 * 0 becomes "0" and is kept.
 */
const asText = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

function riskCapMessage(details: JsonObject): string {
  // The risk comes as a fraction, so 0.015 is shown as 1.5. Null is passed on as it is, because
  // null * 100 would be 0 and look like a real limit.
  const fraction = numberOrNull(details.risk_pct);
  return translate('orderPanel.errRiskCap', {
    reqQty: formatDetailNumber(details.req_qty),
    maxQty: formatDetailNumber(details.max_qty),
    riskPct: formatDetailNumber(fraction === null ? null : fraction * 100, 2),
    capRisk: formatDetailNumber(details.cap_risk_usdt, 2),
    reqRisk: formatDetailNumber(details.req_risk_usdt, 2),
  });
}

/**
 * Null means that there is no text for the code; the caller then shows the service's words with
 * the code.
 */
function codeMessage(code: string, details: JsonObject): string | null {
  const key = ORDER_ERROR_KEYS.get(code);
  if (key) return translate(key);
  switch (code) {
    case 'SAFE_LEVERAGE_EXCEEDED':
      return translate('orderPanel.safeLevExceeded', {
        lev: asText(details.req_leverage) || '?',
        safe: asText(details.safe_max_leverage) || '?',
      });
    case 'SL_DIRECTION_INVALID':
      return translate(details.direction === 'short' ? 'orderPanel.errSlDirShort' : 'orderPanel.errSlDirLong', {
        entry: asText(details.entry),
        sl: asText(details.sl),
      });
    case 'RISK_CAP_EXCEEDED':
      return riskCapMessage(details);
    default:
      return null;
  }
}

/**
 * Goes by status from the general to the specific: 502 is a server problem, 429 a rate limit, and
 * 404 is named in the text.
 */
function statusMessage(status: number): string {
  if (status >= 500) return translate('orderPanel.errServerGateway');
  if (status === 429) return translate('orderPanel.errRateLimit');
  return translate('orderPanel.errRequestFailed', { status });
}

/** Why an order was refused, and what to do about it. */
export function orderErrorMessage(error: unknown, exchange: string): string {
  const words = serverErrorMessage(error);
  if (words && isApiError(error)) {
    const code = errorCodeOf(error);
    if (code === 'RCB_BLOCK') return zeroBalanceMessage(exchange);
    // The exchange's own refusal says more than we could.
    if (!code || code === 'ORDER_REJECTED') return words;
    // The details may be missing or of another type. An empty object then lets `codeMessage` read
    // its fields without failing.
    const details = at(error.detail, 'detail', 'error', 'details');
    return codeMessage(code, isObject(details) ? details : {}) ?? `${words} (${code})`;
  }
  // Reached by API errors only if the service sent no words, such as a bare 502.
  if (isApiError(error)) return statusMessage(error.status);
  if (error instanceof Error && error.message) return error.message;
  return typeof error === 'string' && error ? error : 'Unknown error';
}

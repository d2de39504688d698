/** The texts of refusals that need no figures, by the service's code. */
export const ORDER_ERROR_KEYS: ReadonlyMap<string, string> = new Map([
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

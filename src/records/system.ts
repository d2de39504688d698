/** Settings that the service gives to its clients. */
export interface SystemInfo {
  /** Whether the private socket reports trades, so that lists can be polled slowly. */
  readonly realtime_sync_enabled: boolean;
  readonly recaptcha_site_key?: string;
  readonly recaptcha_android_site_key?: string;
  readonly google_login_enabled?: boolean;
  readonly chart_right_offset_bars?: number;
  readonly chart_default_tf?: string;
  /** IP addresses, separated by commas, that users should allow for their exchange keys. */
  readonly whitelist_ip?: string;
  readonly require_2fa?: boolean;
}

/** State of the market scanner. */
export interface Heartbeat {
  readonly status: 'ALIVE' | 'STALE' | 'ERROR';
  /** Seconds since the last heartbeat. */
  readonly alive_duration_sec: number | null;
}

export interface SystemOperations {
  'GET /system/info': { answer: SystemInfo; bearer: 'none' };
  'GET /system/heartbeat-status': { answer: Heartbeat; bearer: 'none' };
}

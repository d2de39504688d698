/** The service's settings for its clients. */
export interface SystemInfo {
  /** The private socket tells of trades, so lists need not poll fast. */
  readonly realtime_sync_enabled: boolean;
  readonly recaptcha_site_key?: string;
  readonly recaptcha_android_site_key?: string;
  readonly google_login_enabled?: boolean;
  readonly chart_right_offset_bars?: number;
  readonly chart_default_tf?: string;
  /** Addresses, parted by commas, that a user allows on their exchange keys. */
  readonly whitelist_ip?: string;
  readonly require_2fa?: boolean;
}

/** How the market scanner is. */
export interface Heartbeat {
  readonly status: 'ALIVE' | 'STALE' | 'ERROR';
  /** Seconds since its last sign of life. */
  readonly alive_duration_sec: number | null;
}

export interface SystemOperations {
  'GET /system/info': { answer: SystemInfo; bearer: 'none' };
  'GET /system/heartbeat-status': { answer: Heartbeat; bearer: 'none' };
}

import type { Routes } from '#service/http';

export const systemRoutes: Routes = {
  'GET /system/info': () => ({
    realtime_sync_enabled: true,
    google_login_enabled: true,
    // From a range that is kept for examples.
    whitelist_ip: '203.0.113.10,203.0.113.11',
  }),
  'GET /system/heartbeat-status': () => ({ status: 'ALIVE', alive_duration_sec: 2 }),
};

import type { Routes } from '#service/http';
import type { Sockets } from '#service/sockets';

export const systemRoutes = (sockets: Sockets): Routes => ({
  'GET /system/info': () => ({
    realtime_sync_enabled: sockets.tellsEvents(),
    google_login_enabled: true,
    chart_default_tf: '15',
    chart_right_offset_bars: 12,
    // From a range of addresses that is reserved for examples.
    whitelist_ip: '203.0.113.10,203.0.113.11',
  }),
  'GET /system/heartbeat-status': () => ({ status: 'ALIVE', alive_duration_sec: 2 }),
});

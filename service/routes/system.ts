import type { Routes } from '#service/http';
import type { Sockets } from '#service/sockets';

export const systemRoutes = (sockets: Sockets): Routes => ({
  'GET /system/info': () => ({
    realtime_sync_enabled: sockets.tellsEvents(),
    google_login_enabled: true,
    // From a range that is kept for examples.
    whitelist_ip: '203.0.113.10,203.0.113.11',
  }),
  'GET /system/heartbeat-status': () => ({ status: 'ALIVE', alive_duration_sec: 2 }),
});

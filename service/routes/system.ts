import type { Routes } from '#service/http';

export const systemRoutes: Routes = {
  'GET /system/info': () => ({ realtime_sync_enabled: true, chart_default_tf: '15' }),
  'GET /system/heartbeat-status': () => ({ status: 'ALIVE', alive_duration_sec: 2 }),
};

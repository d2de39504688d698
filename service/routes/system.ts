import type { Routes } from '#service/http';

export const systemRoutes: Routes = {
  'GET /system/info': () => ({ realtime_sync_enabled: true }),
};

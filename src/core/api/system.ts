import { callService } from './callService';

export const getSystemInfo = () => callService('GET /system/info', {});

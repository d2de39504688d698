/*
 * Asks for system information and the heartbeat status, without a token.
 */
import { callService } from './callService';

export const getSystemInfo = () => callService('GET /system/info', {});
export const getHeartbeatStatus = () => callService('GET /system/heartbeat-status', {});

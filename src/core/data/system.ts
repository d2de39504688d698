/*
 * Reads the service's system information and its heartbeat, both with the gate 'none'; only the
 * heartbeat is polled, every 30 seconds.
 */
import { getHeartbeatStatus, getSystemInfo } from '#core/api/system';
import { defineQuery } from '#core/query/defineQuery';

export const systemInfoQuery = () =>
  defineQuery({ key: ['system', 'info'], fetch: getSystemInfo, gate: 'none', staleTime: 5 * 60_000 });

export const heartbeatQuery = () =>
  defineQuery({ key: ['system', 'heartbeat'], fetch: getHeartbeatStatus, gate: 'none', poll: 30_000 });

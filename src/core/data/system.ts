import { getSystemInfo } from '#core/api/system';
import { defineQuery } from './defineQuery';

export const systemInfoQuery = () =>
  defineQuery({ key: ['system', 'info'], fetch: getSystemInfo, gate: 'none', staleTime: 5 * 60_000 });

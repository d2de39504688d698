import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { systemInfoQuery } from './system';

const systemInfo = liveAnswer(systemInfoQuery());

/** How often trading lists are fetched. Where the service tells of every change by itself, polling only backs it up. */
export const realtimePoll: LiveValue<number> = derive([systemInfo], () =>
  systemInfo.read()?.data?.realtime_sync_enabled ? 30_000 : 5_000,
);

import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { getPrivateSocket } from '#core/realtime/privateSocket';
import { systemInfoQuery } from './system';

const systemInfo = liveAnswer(systemInfoQuery());
const { status } = getPrivateSocket();
const socket: LiveValue<boolean> = { read: () => status.getState().state === 'open', subscribe: status.subscribe };

/**
 * Pause between two requests for trading lists. While this tab gets an event for every change, polling is only a
 * backup.
 */
export const realtimePoll: LiveValue<number> = derive([systemInfo, socket], () =>
  socket.read() && systemInfo.read()?.data?.realtime_sync_enabled ? 30_000 : 5_000,
);

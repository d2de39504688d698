import { liveAnswer } from '#core/query/liveAnswer';
import { derive, type LiveValue } from '#core/query/liveValue';
import { getPrivateSocket } from '#core/realtime/privateSocket';
import { systemInfoQuery } from './system';

const systemInfo = liveAnswer(systemInfoQuery());
const { status } = getPrivateSocket();
const socket: LiveValue<boolean> = { read: () => status.getState().state === 'open', subscribe: status.subscribe };

/** How often trading lists are fetched. While this tab is told of every change, polling only backs that up. */
export const realtimePoll: LiveValue<number> = derive([systemInfo, socket], () =>
  socket.read() && systemInfo.read()?.data?.realtime_sync_enabled ? 30_000 : 5_000,
);

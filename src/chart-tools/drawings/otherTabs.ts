import { at } from '#base/jsonText';
import { authStore } from '#core/session/authStore';

const channel = new BroadcastChannel('chart-drawings');
const user = () => authStore.getState().user?.id;

export const tellOtherTabs = (symbol: string): void => channel.postMessage({ symbol, user: user() });

/** Hears of pairs on which the same user has drawn in another tab. */
export function onOtherTab(hear: (symbol: string) => void): void {
  channel.addEventListener('message', ({ data }: MessageEvent<unknown>) => {
    const symbol = at(data, 'symbol');
    if (typeof symbol === 'string' && at(data, 'user') === user()) hear(symbol);
  });
}

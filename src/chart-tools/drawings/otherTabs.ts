import { at } from '#base/jsonText';
import { openChannel } from '#base/openChannel';
import { authStore } from '#core/session/authStore';

const tabs = openChannel('chart-drawings');
const user = () => authStore.getState().user?.id;

export const tellOtherTabs = (symbol: string): void => tabs.tell({ symbol, user: user() });

/** Calls `listener` with pairs on which the same user has drawn in another tab. */
export function onOtherTab(listener: (symbol: string) => void): void {
  tabs.hear((message) => {
    const symbol = at(message, 'symbol');
    if (typeof symbol === 'string' && at(message, 'user') === user()) listener(symbol);
  });
}

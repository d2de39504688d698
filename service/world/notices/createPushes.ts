/*
 * Turns a notice into a push message in its owner's language and sends it once for each registered
 * browser. The set of browsers lives in the closure, so it starts empty and `tell` sends nothing
 * until `add` has been called.
 */
import type { Person } from '#service/people/people';
import type { SendPush } from '#service/push';
import type { Notice } from './createInbox';

/** Path in the client that a notice opens. */
function placeOf({ category, event_key, meta }: Notice): string {
  switch (category) {
    case 'Trading':
      return '/?tab=Journal';
    case 'Bots':
      return '/?tab=Bots';
    case 'Alerts':
      // An alert on BTCUSDT opens `/?tab=Trade&pair=BTCUSDT`; one without a symbol opens the list
      // of alerts.
      return meta?.symbol ? `/?tab=Trade&pair=${meta.symbol}` : '/?tab=Alerts';
    case 'Security':
      return event_key === 'apikey' ? '/?tab=API+Keys' : '/settings?panel=account';
    case 'Account':
      return '/settings?panel=notif';
  }
}

/** Sends a user's notices to the browsers that have asked for them. */
export function createPushes(owner: () => Person, send: SendPush) {
  let browsers: ReadonlySet<string> = new Set();
  return {
    add(browser: string): void {
      browsers = new Set([...browsers, browser]);
    },
    remove(browser: string): void {
      browsers = new Set([...browsers].filter((each) => each !== browser));
    },
    tell(notice: Notice): void {
      // The owner is read anew for each notice, so a change of language applies from the next one.
      const { profile, preferences } = owner();
      const say = (words: Notice['title']) => words[preferences.language];
      const message = { title: say(notice.title), body: say(notice.body), url: placeOf(notice), tag: notice.event_key };
      for (const _ of browsers) send(profile.email, message);
    },
  };
}

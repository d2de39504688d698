/*
 * Lets users choose their channels, try them out, read their inbox and subscribe to pushes.
 * Handlers that read or change stored data go through the caller's own world, so an id in a path
 * is looked up in that user's inbox. Titles and texts exist in two languages, and `say` picks one
 * of them for the request.
 */
import type { InboxCategory } from '#records/notifications';
import { type Routes, refuse } from '#service/http';
import { invalidQuery } from '#service/invalidValue';
import type { SendMail } from '#service/mail';
import { PUSH_KEY } from '#service/push';
import { readText } from '#service/readText';
import type { World } from '#service/world/createWorld';
import { readLimit, readWhole } from './queryValues';

const MOST_ITEMS = 500;
/**
 * Matched exactly, including the capital letter: `trading` is refused.
 */
const CATEGORIES: readonly InboxCategory[] = ['Trading', 'Bots', 'Alerts', 'Security', 'Account'];

function readCategory(text: string | undefined): InboxCategory | undefined {
  // A missing category means no filter. An unknown one is refused, so that a typing error doesn't
  // look like an empty inbox. Returning the entry that was found gives the result its type without
  // a cast.
  const category = CATEGORIES.find((each) => each === text);
  if (text && !category) throw invalidQuery('category', 'No such category');
  return category;
}

export const notificationRoutes = (world: World, sendMail: SendMail): Routes => ({
  'GET /notifications/preferences': ({ caller }) => world.of(caller.id).notificationSettings.get(),
  'PUT /notifications/preferences': ({ caller, body }) => world.of(caller.id).notificationSettings.save(body),

  'POST /notifications/test': ({ caller, body, say }) => {
    const { notificationSettings, inbox } = world.of(caller.id);
    const { on, verified, addr } = notificationSettings.channel(body.channel);
    // The service doesn't send to Telegram and the other channels.
    const isReached = body.channel === 'inApp' || body.channel === 'email';
    // The channel must be switched on, verified and one that the service can reach. A Telegram
    // channel gets this refusal even when the first two hold.
    if (!on || !verified || !isReached)
      throw refuse(409, 'CHANNEL_UNAVAILABLE', { id: 'Kanal ini belum aktif.', en: 'This channel is not active yet.' });
    // An e-mail is written in one language now, so `say` is applied before sending. The inbox
    // entry keeps both, and the choice is made when a page is read.
    const title = { id: 'Notifikasi percobaan', en: 'Test notice' };
    const text = { id: 'Kalau kamu membaca ini, kanalnya berfungsi.', en: 'If you read this, the channel works.' };
    if (body.channel === 'email')
      sendMail({ to: addr, subject: say(title), text: say(text), path: '/settings?panel=notif' });
    else inbox.add({ category: 'Account', event_key: 'test', level: 'info', title, body: text });
    // The result of `sendMail` isn't looked at, so this means that the notice was handed over, not
    // that it arrived.
    return { sent: true };
  },

  'GET /notifications/inbox': ({ caller, query, say }) => {
    // Only the exact text `true` limits the page to unread notices; other values count as no
    // filter.
    const filter = { unread: query.unread === 'true', category: readCategory(query.category) };
    // Without an offset, the page starts at the first entry.
    const [limit, offset] = [readLimit(query.limit, MOST_ITEMS), readWhole('offset', query.offset) ?? 0];
    return world.of(caller.id).inbox.page(filter, limit, offset, say);
  },

  'GET /notifications/unread-count': ({ caller }) => ({ unread: world.of(caller.id).inbox.unread() }),
  'PATCH /notifications/inbox/{id}/read': ({ caller, path }) => ({ updated: world.of(caller.id).inbox.read(path.id) }),
  'PATCH /notifications/inbox/read-all': ({ caller }) => ({ updated: world.of(caller.id).inbox.readAll() }),
  'DELETE /notifications/inbox/{id}': ({ caller, path }) => ({ updated: world.of(caller.id).inbox.remove(path.id) }),

  // Pushes to phones go through the phone's maker, who doesn't know this service, so the token isn't stored.
  'POST /notifications/push/device': ({ body }) => ({ token: readText('token', body.token) }),
  'GET /notifications/push/vapid-key': () => ({ publicKey: PUSH_KEY, enabled: true }),
  'POST /notifications/push/subscribe': ({ caller, body }) => {
    // The endpoint is all that is stored of a subscription here, and it is also the key for
    // removing it.
    const endpoint = readText('endpoint', body.endpoint);
    world.of(caller.id).pushes.add(endpoint);
    return { endpoint };
  },
  'POST /notifications/push/unsubscribe': ({ caller, body }) => {
    // Must be the same text as at the subscription. The answer just repeats it and doesn't tell
    // whether there was anything to remove.
    const endpoint = readText('endpoint', body.endpoint);
    world.of(caller.id).pushes.remove(endpoint);
    return { endpoint };
  },
});

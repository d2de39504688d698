/*
 * Lets a user request the deletion of the account, see the state of that request and withdraw it.
 * The route that reads and the route that requests share one count of positions, orders and bots,
 * so the list shown to the user and the condition for a refusal agree. A request stores only a
 * time, and no route here erases the account itself.
 */
import { Refusal, type Routes } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { World } from '#service/world/createWorld';

export function accountDeletionRoutes({ people, sessions, now }: Access, world: World): Routes {
  /** Positions, orders and bots that the user has to end first. Positions from outside can't be closed here. */
  function blockers(user: string) {
    const { account } = world.of(user);
    const positions = account.positions({}).filter(({ orphan }) => !orphan).length;
    const orders = account.orders({ status: 'pending' }, 100).data.length;
    const bots = account.bots.active().length;
    // Kinds with a count of 0 drop out, so an empty list means that nothing blocks: 2 positions, 0
    // orders and 1 bot leave the entries "posisi" and "bot".
    return [
      {
        count: positions,
        jenis: 'posisi',
        words: { id: `${positions} posisi masih terbuka.`, en: `Open positions: ${positions}.` },
      },
      {
        count: orders,
        jenis: 'order',
        words: { id: `${orders} order masih menunggu.`, en: `Waiting orders: ${orders}.` },
      },
      {
        count: bots,
        jenis: 'bot',
        words: {
          id: `${bots} bot masih berjalan atau memegang posisi.`,
          en: `Bots that still run or hold a position: ${bots}.`,
        },
      },
    ].filter(({ count }) => count > 0);
  }

  return {
    'GET /profile/account/deletion': ({ caller, say }) => ({
      requested_at: people.get(caller.id).deletionRequestedAt,
      penghalang: blockers(caller.id).map(({ jenis, words }) => ({ jenis, keterangan: say(words) })),
    }),

    'POST /profile/account/deletion': ({ caller }) => {
      // Counted anew, because things may have changed since the list was read. It has to come
      // before the change, or a refused request would already have cost the user the credentials.
      if (blockers(caller.id).length > 0) throw new Refusal(409, 'DELETION_BLOCKED');
      // Withdrawing the request resets only the time. The credentials emptied here don't come back
      // with it.
      people.change(caller.id, { deletionRequestedAt: new Date(now()).toISOString(), credentials: [] });
      // The calling tab stays signed in to show the result, and then signs out by itself.
      sessions.endOthers(caller);
      return { requested: true };
    },

    'DELETE /profile/account/deletion': ({ caller }) => {
      people.change(caller.id, { deletionRequestedAt: null });
      return { requested: false };
    },
  };
}

import { Refusal, type Routes } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { Words } from '#service/words';
import type { World } from '#service/world/createWorld';

export function accountDeletionRoutes({ people, sessions, now }: Access, world: World): Routes {
  /** What the user has to end first. */
  function blockers(user: string): readonly { readonly jenis: string; readonly keterangan: Words }[] {
    const { account } = world.of(user);
    const positions = account.positions({}).length;
    const orders = account.orders({ status: 'pending' }, 100).data.length;
    const bots = account.bots.active().length;
    return [
      ...(positions > 0
        ? [
            {
              jenis: 'posisi',
              keterangan: { id: `${positions} posisi masih terbuka.`, en: `${positions} positions are still open.` },
            },
          ]
        : []),
      ...(orders > 0
        ? [
            {
              jenis: 'order',
              keterangan: { id: `${orders} order masih menunggu.`, en: `${orders} orders are still waiting.` },
            },
          ]
        : []),
      ...(bots > 0
        ? [
            {
              jenis: 'bot',
              keterangan: {
                id: `${bots} bot masih berjalan atau memegang posisi.`,
                en: `${bots} bots still run or hold a position.`,
              },
            },
          ]
        : []),
    ];
  }

  return {
    'GET /profile/account/deletion': ({ caller, say }) => ({
      requested_at: people.get(caller.id).deletionRequestedAt,
      penghalang: blockers(caller.id).map(({ jenis, keterangan }) => ({ jenis, keterangan: say(keterangan) })),
    }),

    'POST /profile/account/deletion': ({ caller }) => {
      if (blockers(caller.id).length > 0) throw new Refusal(409, 'DELETION_BLOCKED');
      people.change(caller.id, { deletionRequestedAt: new Date(now()).toISOString(), credentials: [] });
      // The page that asked still shows what became of it, and then signs out by itself.
      sessions.endOthers(caller);
      return { requested: true };
    },

    'DELETE /profile/account/deletion': ({ caller }) => {
      people.change(caller.id, { deletionRequestedAt: null });
      return { requested: false };
    },
  };
}

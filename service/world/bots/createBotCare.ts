import type { DcaGroupCount, DcaGroupResult } from '#records/dcaBots';
import type { Direction } from '#records/units';
import { type Refusal, refuse } from '#service/http';
import type { Words } from '#service/words';
import { attempt } from '#service/world/attempt';
import type { Bot, BotStatus } from './Bot';
import type { BotDesk } from './BotDesk';
import { botNotice } from './botNotice';
import { botOfKind } from './botOfKind';

type GroupAction = 'pause' | 'resume';
type Group = { readonly direction: Direction; readonly exchange?: string | null };

const changed = (): Refusal =>
  refuse(409, 'BOT_STATUS_INVALID', {
    id: 'Status bot ini sudah berubah. Lihat lagi daftarnya.',
    en: 'This bot has changed meanwhile. Look at the list again.',
  });

/** Refuses a start that has ended at once, because a limit was passed during the pause. */
export function checkStarted(bot: Bot): void {
  if (bot.haltedBy) throw refuse(409, 'BOT_STATUS_INVALID', botNotice(bot, bot.haltedBy.reason).body);
}

/** Whether a bot runs, or is paused by a limit and would continue by itself. Its owner can then pause it. */
export const isOn = ({ status, wakesAt }: Bot): boolean =>
  status === 'running' || (status === 'paused' && wakesAt !== null);

/**
 * Actions of owners on their deployed bots. An action that changes nothing is no error, because it may have been done
 * on another device.
 */
export function createBotCare(desk: BotDesk) {
  /** Bots that were paused as a group. Only these are resumed as a group. */
  const pausedAsGroup = new Set<string>();

  const known = <Kind extends Bot['kind']>(kind: Kind, id: string) => botOfKind(desk.get(id), kind);

  function start(bot: Bot, from: readonly BotStatus[]): Words | null {
    if (bot.status === 'running') return null;
    if (!from.includes(bot.status)) throw changed();
    const refused = desk.start(bot.id);
    pausedAsGroup.delete(bot.id);
    checkStarted(desk.get(bot.id));
    return refused;
  }

  function rest(bot: Bot, status: 'paused' | 'stopped'): Bot {
    if (bot.status === status && bot.wakesAt === null) return bot;
    if (bot.status !== 'running' && bot.status !== 'paused') throw changed();
    pausedAsGroup.delete(bot.id);
    return desk.rest(bot.id, status);
  }

  /** DCA bots of one direction that an action could concern. `isMeant` tells whether it applies to them. */
  function group(action: GroupAction, { direction, exchange }: Group) {
    const isConcerned = (bot: Bot) => (action === 'pause' ? isOn(bot) : bot.status === 'paused');
    return desk
      .all()
      .filter((bot) => bot.kind === 'dca' && bot.plan.direction === direction && isConcerned(bot))
      .filter(({ wallet }) => !exchange || wallet.exchange === exchange)
      .map((bot) => ({ bot, isMeant: action === 'pause' || pausedAsGroup.has(bot.id) }));
  }

  return {
    known,
    activate: (bot: Bot): Words | null => start(bot, ['pending_activation']),
    resume: (bot: Bot): Words | null => start(bot, ['paused', 'stopped']),
    rest,

    /** Closes all lots. The bot can then be activated again. */
    reset(bot: Bot): Bot {
      if (bot.status === 'terminated') throw changed();
      return desk.reset(bot.id);
    },

    countGroup(action: GroupAction, direction: Direction): DcaGroupCount {
      const exchanges = group(action, { direction })
        .filter(({ isMeant }) => isMeant)
        .map(({ bot }) => bot.wallet.exchange);
      const countOf = (exchange: string) => exchanges.filter((each) => each === exchange).length;
      return {
        total: exchanges.length,
        per_exchange: Object.fromEntries(exchanges.map((exchange) => [exchange, countOf(exchange)])),
      };
    },

    /** Pauses or resumes a group. Bots that were paused in another way are not resumed, and the answer names them. */
    actOnGroup(action: GroupAction, wanted: Group): DcaGroupResult {
      const outcomes = group(action, wanted).map(({ bot, isMeant }) => {
        const bot_id = bot.id;
        if (!isMeant) return { bot_id, outcome: 'skipped' };
        const isDone = attempt(() => {
          if (action === 'resume') start(bot, ['paused']);
          else rest(bot, 'paused');
        });
        if (isDone && action === 'pause') pausedAsGroup.add(bot.id);
        return { bot_id, outcome: isDone ? 'acted' : 'failed' };
      });
      const those = (wish: string) =>
        outcomes.filter(({ outcome }) => outcome === wish).map(({ bot_id }) => ({ bot_id }));
      return { acted: those('acted'), skipped: those('skipped'), failed: those('failed'), column_failed: [] };
    },
  };
}

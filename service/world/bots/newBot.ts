/*
 * Joins the settings of a bot with its starting state, which has no lots and no results yet.
 */
import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import type { Bot, DcaSettings, GridSettings } from './Bot';

/** A bot right after its deployment. */
export function newBot(settings: GridSettings | DcaSettings, id: string, createdAt: UnixSeconds): Bot {
  const state = {
    id,
    status: 'pending_activation',
    haltedBy: null,
    createdAt,
    begunAt: createdAt,
    activatedAt: null,
    lots: [],
    activeLeverage: settings.leverage,
    idleSince: null,
    earned: 0,
    opened: 0,
    closed: 0,
    from: 0,
    today: { day: Math.floor(createdAt / DAY), from: 0 },
    best: null,
    wakesAt: null,
  } as const;
  // `state` is spread after the settings, so its values win where both have a key. Each kind then
  // adds its own fields.
  if (settings.kind === 'dca') return { ...settings, ...state, boughtAt: null, usualMove: 0 };
  return { ...settings, ...state, split: null, raised: 0, armed: null };
}

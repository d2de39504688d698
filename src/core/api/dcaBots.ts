/*
 * Binds the endpoints of DCA bots to `callService`: single bots, groups of them, and the checks
 * and histories around them. Each change of a bot's state has an endpoint of its own and needs no
 * body, so `updateDcaBot` is left for settings. Except in the two functions that concern all bots
 * of the user, the token follows the required arguments.
 */
import type { DcaDeployRequest, DcaUpdateRequest } from '#records/dcaBots';
import type { Direction } from '#records/units';
import { callService, type Token } from './callService';
import type { EventsWanted } from './gridBots';

export const listDcaBots = (token: Token) => callService('GET /dca', { token });
/**
 * The offset is in minutes: 420 stands for seven hours.
 */
export const getDcaActivitySummary = (token: Token, tzOffset = 0) =>
  callService('GET /dca/activity-summary', { token, query: { tz_offset_min: tzOffset } });
export const deployDcaBot = (body: DcaDeployRequest, token: Token) => callService('POST /dca/deploy', { token, body });
export const updateDcaBot = (id: string, body: DcaUpdateRequest, token: Token) =>
  callService('PATCH /dca/{id}', { token, path: { id }, body });
export const deleteDcaBot = (id: string, token: Token) => callService('DELETE /dca/{id}', { token, path: { id } });

export const activateDcaBot = (id: string, token: Token) =>
  callService('PATCH /dca/{id}/activate', { token, path: { id } });
export const pauseDcaBot = (id: string, token: Token) => callService('PATCH /dca/{id}/pause', { token, path: { id } });
export const resumeDcaBot = (id: string, token: Token) =>
  callService('PATCH /dca/{id}/resume', { token, path: { id } });
export const stopDcaBot = (id: string, token: Token) => callService('PATCH /dca/{id}/stop', { token, path: { id } });
/** Closes the position at market, and resets the bot to before its activation. */
export const stopCloseDcaBot = (id: string, token: Token) =>
  callService('PATCH /dca/{id}/stop-close', { token, path: { id } });
/**
 * A POST, unlike the changes of state above.
 */
export const triggerDcaManualBuy = (id: string, token: Token) =>
  callService('POST /dca/{id}/manual-buy', { token, path: { id } });

/**
 * Asks about one action at a time, and takes no exchange, unlike the two functions below.
 */
export const countDcaGroup = (direction: Direction, action: 'pause' | 'resume', token: Token) =>
  callService('GET /dca/group/count', { token, query: { direction, for_action: action } });
/**
 * A null `exchange` stays in the JSON as null, whereas `undefined` would drop the field.
 */
export const pauseDcaGroup = (direction: Direction, exchange: string | null, token: Token) =>
  callService('POST /dca/group/pause', { token, body: { direction, exchange } });
export const resumeDcaGroup = (direction: Direction, exchange: string | null, token: Token) =>
  callService('POST /dca/group/resume', { token, body: { direction, exchange } });

export const checkDcaPortfolio = (exchange: string, token: Token) =>
  callService('GET /dca/portfolio-check', { token, query: { exchange } });
/**
 * A leverage of 1 or less is passed as `undefined`, so the service is told of it just when it
 * matters: 3 is sent, 1 is not.
 */
export const getDcaMinBuy = (pair: string, exchange: string, token: Token, leverage = 1) =>
  callService('GET /dca/min-buy', {
    token,
    query: { pair, exchange, leverage: leverage > 1 ? leverage : undefined },
  });
/**
 * The default `{}` allows calls without options. An empty `events` becomes `undefined`, but
 * `limit` is passed as it is, even 0.
 */
export const listDcaBotEvents = (id: string, token: Token, { events, limit }: EventsWanted = {}) =>
  callService('GET /dca/{id}/events', { token, path: { id }, query: { events: events || undefined, limit } });
export const listDcaFills = (id: string, token: Token) => callService('GET /dca/{id}/fills', { token, path: { id } });

/*
 * Binds the endpoints that control a user's bots together, and those that report on bots and
 * strategies, to `callService`. Pausing and resuming need no more than the token, but an emergency
 * stop also needs a body.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';

export const getBotStatus = (token: Token) => callService('GET /bot/status', { token });
export const pauseAllBots = (token: Token) => callService('POST /bot/pause', { token });
export const resumeAllBots = (token: Token) => callService('POST /bot/resume', { token });
export const emergencyStop = (token: Token, body: PartOf<'POST /bot/emergency-stop', 'body'>) =>
  callService('POST /bot/emergency-stop', { token, body });
export const getRotationLimit = (token: Token) => callService('GET /bot/limit-rotasi', { token });
/**
 * One function for both directions: `on` is sent as the field `aktif`, the name that the service
 * expects.
 */
export const setRotationLimit = (token: Token, on: boolean) =>
  callService('POST /bot/limit-rotasi', { token, body: { aktif: on } });
export const getBotSummary = (token: Token) => callService('GET /profile/bot-summary', { token });

export const listHaltedStrategies = (token: Token) => callService('GET /strategies/halted', { token });
/**
 * Here the token comes last, after two plain strings whose order the compiler cannot check.
 */
export const getSymbolUsage = (exchange: string, symbol: string, token: Token) =>
  callService('GET /strategies/symbol-usage', { token, query: { exchange, symbol } });
export const listBotPresets = (token: Token) => callService('GET /bots/presets', { token });

/*
 * Maps operations on bots and backtests to a call of the client function and the request expected
 * from it. It covers controls over all bots, then grid bots, DCA bots, paper DCA bots and
 * backtests. Ids such as "g1", "d1", "p1" and "b1" are samples that reappear in asks, where they
 * show that the id lands in the right place of the path. Bodies come from shared samples, used for
 * both the argument and the expectation. An entry without asks expects the operation's own path.
 */
import { getBacktest, runBacktest } from '#core/api/backtests';
import {
  emergencyStop,
  getBotStatus,
  getBotSummary,
  getRotationLimit,
  getSymbolUsage,
  listBotPresets,
  listHaltedStrategies,
  pauseAllBots,
  resumeAllBots,
  setRotationLimit,
} from '#core/api/botControl';
import {
  activateDcaBot,
  checkDcaPortfolio,
  countDcaGroup,
  deleteDcaBot,
  deployDcaBot,
  getDcaActivitySummary,
  getDcaMinBuy,
  listDcaBotEvents,
  listDcaBots,
  listDcaFills,
  pauseDcaBot,
  pauseDcaGroup,
  resumeDcaBot,
  resumeDcaGroup,
  stopCloseDcaBot,
  stopDcaBot,
  triggerDcaManualBuy,
  updateDcaBot,
} from '#core/api/dcaBots';
import {
  activateGridBot,
  checkGridPortfolio,
  deleteGridBot,
  deployGridBot,
  getGridAggregateCapital,
  getGridMinSpec,
  getGridMinSpecsBulk,
  listGridBotEvents,
  listGridBots,
  pauseGridBot,
  resumeGridBot,
  stopCloseGridBot,
  stopGridBot,
  suggestGridRange,
  updateGridBot,
} from '#core/api/gridBots';
import {
  deletePaperDcaBot,
  deployPaperDcaBot,
  getPaperDcaHistory,
  listPaperDcaBots,
  pausePaperDcaBot,
  resumePaperDcaBot,
  stopPaperDcaBot,
} from '#core/api/paperDcaBots';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import type { OperationCalls } from './OperationCall';
import { dcaChange, gridBacktest, gridChange } from './sampleBodies';

/**
 * The body expected when a whole group is paused or resumed with null as the exchange. The null
 * has to be sent as a value; leaving the key out would be a different body.
 */
const everywhere = { direction: 'long', exchange: null } as const;

/**
 * Most functions here that take an id or a body expect the token as the last argument, while the
 * simple ones take it first. Token and id are both strings, so the compiler would not notice if
 * they were swapped.
 */
export const botCalls = {
  'GET /bot/status': { call: getBotStatus },
  'POST /bot/pause': { call: pauseAllBots },
  'POST /bot/resume': { call: resumeAllBots },
  'POST /bot/emergency-stop': {
    // The confirmation text is passed on as it is: the client function neither checks nor replaces
    // it.
    call: (token) => emergencyStop(token, { confirm: 'wrong' }),
    sends: { confirm: 'wrong' },
  },
  'GET /bot/limit-rotasi': { call: getRotationLimit },
  'POST /bot/limit-rotasi': { call: (token) => setRotationLimit(token, true), sends: { aktif: true } },
  'GET /profile/bot-summary': { call: getBotSummary },
  'GET /strategies/halted': { call: listHaltedStrategies },
  'GET /strategies/symbol-usage': {
    // Exchange comes before symbol, both in the arguments and in the query.
    call: (token) => getSymbolUsage('bybit', 'BTCUSDT', token),
    asks: '/strategies/symbol-usage?exchange=bybit&symbol=BTCUSDT',
  },
  'GET /bots/presets': { call: listBotPresets },

  'GET /grid': { call: listGridBots },
  'POST /grid/deploy': { call: (token) => deployGridBot(USUAL_GRID, token), sends: USUAL_GRID },
  'GET /grid/suggest-range': {
    // Zero is a real value for mult and must appear as mult=0. A client function that dropped
    // falsy parameters would fail to match.
    call: (token) => suggestGridRange(token, { pair: 'BTCUSDT', mult: 0 }),
    asks: '/grid/suggest-range?pair=BTCUSDT&mult=0',
  },
  'PATCH /grid/{id}': { call: (token) => updateGridBot('g1', gridChange, token), asks: '/grid/g1', sends: gridChange },
  'DELETE /grid/{id}': { call: (token) => deleteGridBot('g1', token), asks: '/grid/g1' },
  'PATCH /grid/{id}/activate': { call: (token) => activateGridBot('g1', token), asks: '/grid/g1/activate' },
  'PATCH /grid/{id}/pause': { call: (token) => pauseGridBot('g1', token), asks: '/grid/g1/pause' },
  'PATCH /grid/{id}/resume': { call: (token) => resumeGridBot('g1', token), asks: '/grid/g1/resume' },
  'PATCH /grid/{id}/stop': { call: (token) => stopGridBot('g1', token), asks: '/grid/g1/stop' },
  'PATCH /grid/{id}/stop-close': { call: (token) => stopCloseGridBot('g1', token), asks: '/grid/g1/stop-close' },
  'GET /grid/{id}/events': { call: (token) => listGridBotEvents('g1', token), asks: '/grid/g1/events' },
  'GET /grid/portfolio-check': {
    // The exchange is a query parameter here and not a part of the path, as in the other checks
    // that concern one exchange.
    call: (token) => checkGridPortfolio('bybit', token),
    asks: '/grid/portfolio-check?exchange=bybit',
  },
  'GET /grid/min-spec': {
    // Takes the pair first and the exchange second, the reverse of getSymbolUsage above. Both are
    // strings, so a mix-up would show in the address and not in the types.
    call: (token) => getGridMinSpec('BTCUSDT', 'bybit', token),
    asks: '/grid/min-spec?pair=BTCUSDT&exchange=bybit',
  },
  'GET /grid/min-specs-bulk': {
    // The bulk variant names no pair: the exchange is its whole query.
    call: (token) => getGridMinSpecsBulk('bybit', token),
    asks: '/grid/min-specs-bulk?exchange=bybit',
  },
  'GET /grid/aggregate-capital': {
    call: (token) => getGridAggregateCapital('bybit', token),
    asks: '/grid/aggregate-capital?exchange=bybit',
  },

  'GET /dca': { call: listDcaBots },
  'GET /dca/activity-summary': {
    // The call gives no offset, but the request must still state one: tz_offset_min=0.
    call: (token) => getDcaActivitySummary(token),
    asks: '/dca/activity-summary?tz_offset_min=0',
  },
  'POST /dca/deploy': { call: (token) => deployDcaBot(USUAL_DCA, token), sends: USUAL_DCA },
  'PATCH /dca/{id}': { call: (token) => updateDcaBot('d1', dcaChange, token), asks: '/dca/d1', sends: dcaChange },
  'DELETE /dca/{id}': { call: (token) => deleteDcaBot('d1', token), asks: '/dca/d1' },
  'PATCH /dca/{id}/activate': { call: (token) => activateDcaBot('d1', token), asks: '/dca/d1/activate' },
  'PATCH /dca/{id}/pause': { call: (token) => pauseDcaBot('d1', token), asks: '/dca/d1/pause' },
  'PATCH /dca/{id}/resume': { call: (token) => resumeDcaBot('d1', token), asks: '/dca/d1/resume' },
  'PATCH /dca/{id}/stop': { call: (token) => stopDcaBot('d1', token), asks: '/dca/d1/stop' },
  'PATCH /dca/{id}/stop-close': { call: (token) => stopCloseDcaBot('d1', token), asks: '/dca/d1/stop-close' },
  'POST /dca/{id}/manual-buy': { call: (token) => triggerDcaManualBuy('d1', token), asks: '/dca/d1/manual-buy' },
  'GET /dca/{id}/events': {
    // Two rules in one sample: the comma between event names is escaped as %2C, and a limit of 0
    // is sent and not treated as absent.
    call: (token) => listDcaBotEvents('d1', token, { events: 'dca_buy_fill,dca_exit_fill', limit: 0 }),
    asks: '/dca/d1/events?events=dca_buy_fill%2Cdca_exit_fill&limit=0',
  },
  'GET /dca/{id}/fills': { call: (token) => listDcaFills('d1', token), asks: '/dca/d1/fills' },
  'GET /dca/group/count': {
    // The second argument, "pause", travels as for_action. This call counts bots for an action;
    // the group calls below carry it out.
    call: (token) => countDcaGroup('long', 'pause', token),
    asks: '/dca/group/count?direction=long&for_action=pause',
  },
  'POST /dca/group/pause': { call: (token) => pauseDcaGroup('long', null, token), sends: everywhere },
  'POST /dca/group/resume': { call: (token) => resumeDcaGroup('long', null, token), sends: everywhere },
  'GET /dca/portfolio-check': {
    call: (token) => checkDcaPortfolio('bybit', token),
    asks: '/dca/portfolio-check?exchange=bybit',
  },
  'GET /dca/min-buy': {
    // The fourth argument, 1, is expected to leave no trace: the query holds the pair and the
    // exchange alone.
    call: (token) => getDcaMinBuy('BTCUSDT', 'bybit', token, 1),
    asks: '/dca/min-buy?pair=BTCUSDT&exchange=bybit',
  },

  'GET /dca-paper': { call: listPaperDcaBots },
  'POST /dca-paper/deploy': {
    // Adds the starting equity of 1000 to the usual DCA settings. The spread makes a new object
    // each time, so USUAL_DCA, which the real deployment above also sends, stays as it is.
    call: (token) => deployPaperDcaBot({ ...USUAL_DCA, paper_start_equity: 1000 }, token),
    sends: { ...USUAL_DCA, paper_start_equity: 1000 },
  },
  'PATCH /dca-paper/{id}/pause': { call: (token) => pausePaperDcaBot('p1', token), asks: '/dca-paper/p1/pause' },
  'PATCH /dca-paper/{id}/resume': { call: (token) => resumePaperDcaBot('p1', token), asks: '/dca-paper/p1/resume' },
  'PATCH /dca-paper/{id}/stop': { call: (token) => stopPaperDcaBot('p1', token), asks: '/dca-paper/p1/stop' },
  'DELETE /dca-paper/{id}': { call: (token) => deletePaperDcaBot('p1', token), asks: '/dca-paper/p1' },
  'GET /dca-paper/history': { call: getPaperDcaHistory },

  'POST /backtest/run': { call: (token) => runBacktest(gridBacktest, token), sends: gridBacktest },
  'GET /backtest/{id}': { call: (token) => getBacktest('b1', token), asks: '/backtest/b1' },
} satisfies OperationCalls;

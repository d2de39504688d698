import { pause } from '#base/pause';
import { closePosition } from '#core/api/trading';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';
import { queryClient } from '#core/query/queryClient';
import { rememberUser } from '#core/session/rememberUser';
import { toast } from '#core/stores/toastStore';
import type { Position } from '#records/trading';
import { handleZeroPositionError } from './handleZeroPositionError';
import { positionsQuery } from './positions';
import { repeatWhileBusy } from './repeatWhileBusy';
import { LISTED_AFTER_CLOSE_MS, settlingStore } from './settlingStore';
import { isNewer, positionMatchKey } from './tradingKeys';

const ASK_EVERY_MS = 4_000;
/** After so many times the exchange has done what it was asked for, or never will. */
const ASK_TIMES = 5;
/** The user has long turned to something else, and must not miss this. */
const STILL_OPEN_MS = 12_000;

/** The toasts that say so, by position: another try makes them untrue. */
const warnings = new Map<string, number>();

function takeBackWarning({ id }: Position): void {
  const warning = warnings.get(id);
  if (warning !== undefined) toast.dismiss(warning);
  warnings.delete(id);
}

function hide(position: Position): void {
  settlingStore.getState().mark(position.id, positionMatchKey(position), position.created_at);
}

function showAgain(position: Position): void {
  settlingStore.getState().unmark(position.id, positionMatchKey(position));
}

const showAgainLater = (position: Position) => {
  setTimeout(() => showAgain(position), LISTED_AFTER_CLOSE_MS);
};

// A bot may hold the same pair in an account of its own.
const isStill = (listed: Position, closed: Position) =>
  listed.id === closed.id ||
  (listed.source === closed.source &&
    positionMatchKey(listed) === positionMatchKey(closed) &&
    !isNewer(listed, closed.created_at));

/** Asks the service anew. Null when it does not say: what the cache still holds proves nothing. */
async function isStillOpen(closed: Position): Promise<boolean | null> {
  await queryClient.invalidateQueries({ queryKey: ['positions'], refetchType: 'all' });
  try {
    const positions = await queryClient.fetchQuery(positionsQuery());
    return positions.some((position) => isStill(position, closed));
  } catch {
    return null;
  }
}

async function tellOutcomeLater(position: Position): Promise<void> {
  const isStillThere = rememberUser();
  let isOpen: boolean | null = null;
  for (let asked = 0; asked < ASK_TIMES && isOpen !== false && isStillThere(); asked += 1) {
    await pause(ASK_EVERY_MS);
    isOpen = isStillThere() ? await isStillOpen(position) : null;
  }
  showAgain(position);
  if (isOpen === null || !isStillThere()) return;
  if (isOpen) warnings.set(position.id, toast.error(actionText('aksiUang.closeGagal'), { durationMs: STILL_OPEN_MS }));
  else toast.success(actionText('aksiUang.closeSuksesTelat'));
}

export const closePositionMutation = defineMutation({
  oneAtATime: ({ id }: Position) => id,
  before(position) {
    takeBackWarning(position);
    hide(position);
  },
  takeBack: showAgain,
  request: (token, { id }) => repeatWhileBusy(() => closePosition(token, id)),
  succeeded: (_, position) => showAgainLater(position),
  success: 'aksiUang.posisiDiClose',
  invalidates: [['orders'], ['pnl', 'today'], ['profile', 'equity-summary'], ['profile', 'bot-summary'], ['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats(error, position) {
    if (handleZeroPositionError(error)) {
      showAgainLater(position);
    } else {
      toast.info(actionText('aksiUang.closeSedangDiproses'));
      tellOutcomeLater(position);
    }
    return true;
  },
});

import { pause } from '#base/pause';
import { closePosition } from '#core/api/trading';
import { aboutMarket } from '#core/format/aboutMarket';
import { refusalText } from '#core/format/refusalText';
import { readApiError } from '#core/http/readApiError';
import { defineMutation } from '#core/query/defineMutation';
import { queryClient } from '#core/query/queryClient';
import { tabOwner } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { Position } from '#records/trading';
import { handleZeroPositionError } from './handleZeroPositionError';
import { POSITIONS_LIST, untilListsAnswer } from './listsOnScreen';
import { positionsQuery } from './positions';
import { repeatWhileBusy } from './repeatWhileBusy';
import { LISTED_AFTER_CLOSE_MS, settlingStore } from './settlingStore';
import { isStill } from './tradingKeys';

/** Without an answer for this long, the position is listed again, since it may still be open. */
const HIDDEN_MS = 12_000;

const ASK_EVERY_MS = 4_000;
/** After this many requests the exchange has either closed the position, or never will. */
const ASK_TIMES = 5;
/** Long, since the user is busy with something else by then and must not miss it. */
const STILL_OPEN_MS = 12_000;

/** Toasts of `warn` by position. Another try to close makes them untrue. */
const warnings = new Map<string, number>();

function warn(position: Position, message: string): void {
  warnings.set(position.id, toast.error(aboutMarket(position, message), { durationMs: STILL_OPEN_MS }));
}

function removeWarning({ id }: Position): void {
  const warning = warnings.get(id);
  if (warning !== undefined) toast.dismiss(warning);
  warnings.delete(id);
}

const { hide, doubt, showAgain } = settlingStore.getState();

/**
 * Returns a function that tells whether the position is still hidden by the same try. False after its answer or another
 * try.
 */
function rememberHiding({ id }: Position): () => boolean {
  const hiding = () => settlingStore.getState().closing.find((each) => each.id === id)?.hiding;
  const remembered = hiding();
  return () => hiding() === remembered;
}

function doubtAfterSilence(position: Position): void {
  const isSameHiding = rememberHiding(position);
  setTimeout(() => {
    if (isSameHiding()) doubt(position.id);
  }, HIDDEN_MS);
}

/** Refetches the positions. Null if the service does not answer, since the cached list proves nothing. */
async function isStillOpen(closed: Position): Promise<boolean | null> {
  await queryClient.invalidateQueries({ queryKey: ['positions'], refetchType: 'all' });
  try {
    const positions = await queryClient.fetchQuery(positionsQuery());
    return positions.some((position) => isStill(position, closed));
  } catch {
    return null;
  }
}

/**
 * Lists the position again once the service says whether it is still open, and returns that. If it is, warns the user.
 * Asks several times before that, since the exchange may still be closing it, and ever less often during an outage, also
 * one that ends the session. Null after another try or a sign-out.
 */
async function warnIfOpen(position: Position): Promise<boolean | null> {
  const owner = tabOwner();
  const isSameHiding = rememberHiding(position);
  let isOpen: boolean | null = null;
  for (let asked = 1; isOpen === null || (isOpen && asked <= ASK_TIMES); asked += 1) {
    await pause(ASK_EVERY_MS * Math.max(1, asked / ASK_TIMES));
    isOpen = tabOwner() === owner ? await isStillOpen(position) : false;
    if (!isSameHiding()) return null;
  }
  showAgain(position.id);
  if (isOpen) warn(position, translate('aksiUang.closeGagal'));
  return tabOwner() === owner ? isOpen : null;
}

async function reportOutcomeLater(position: Position): Promise<void> {
  const isOpen = await warnIfOpen(position);
  if (isOpen === false) toast.success(aboutMarket(position, translate('aksiUang.closeSuksesTelat')));
}

async function hideWhileListed(position: Position): Promise<void> {
  hide(position);
  const isSameHiding = rememberHiding(position);
  await pause(LISTED_AFTER_CLOSE_MS);
  await untilListsAnswer([POSITIONS_LIST]);
  if (isSameHiding()) showAgain(position.id);
}

/**
 * With these statuses the position may be closing all the same: another request came first, or the service is busy with
 * it.
 */
const MAY_BE_CLOSING: ReadonlySet<number> = new Set([404, 409, 429]);

function isRefused(error: unknown): boolean {
  const refusal = readApiError(error);
  return refusal !== null && refusal.code !== null && refusal.status < 500 && !MAY_BE_CLOSING.has(refusal.status);
}

export const closePositionMutation = defineMutation({
  oneAtATime: ({ id }: Position) => id,
  // A user who sees the position again and closes it once more is told that the first request is still running.
  wantsElse: (_first, _second, isDoubleClick) => !isDoubleClick,
  before(position) {
    removeWarning(position);
    hide(position);
    doubtAfterSilence(position);
  },
  takeBack: ({ id }) => showAgain(id),
  request: (token, { id }) => repeatWhileBusy(() => closePosition(token, id)),
  succeeded: (_, position) => hideWhileListed(position),
  about: aboutMarket,
  success: 'aksiUang.posisiDiClose',
  invalidates: [['orders'], ['pnl', 'today'], ['profile', 'equity-summary'], ['profile', 'bot-summary'], ['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats(error, position) {
    if (handleZeroPositionError(error, position)) {
      hideWhileListed(position);
    } else if (isRefused(error)) {
      showAgain(position.id);
      warn(position, translate('aksiUang.closeDitolak', { reason: refusalText(error, position) }));
    } else {
      toast.info(aboutMarket(position, translate('aksiUang.closeSedangDiproses')));
      reportOutcomeLater(position);
    }
    return true;
  },
});

// After a reload it is unknown whether these are open. The success of some has been reported already.
for (const position of settlingStore.getState().closing) {
  doubt(position.id);
  warnIfOpen(position);
}

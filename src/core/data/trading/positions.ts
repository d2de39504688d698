import { answerWithin } from '#base/answerWithin';
import { isRecent } from '#base/isRecent';
import { STEP_LIMIT_MS } from '#base/timeLimits';
import { closePositionPartial, listPositions, moveStopToBreakEven, updatePositionSlTp } from '#core/api/trading';
import { isTradingReady } from '#core/data/isTradingReady';
import { realtimePoll } from '#core/data/realtimePoll';
import { aboutMarket, type Market } from '#core/format/aboutMarket';
import { isUnanswered } from '#core/http/readApiError';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { rememberUser } from '#core/session/rememberUser';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { Position, SlTpPatch } from '#records/trading';
import type { DecimalText, UnixMs } from '#records/units';
import { askUntilListsChange } from './askUntilListsChange';
import { handleZeroPositionError } from './handleZeroPositionError';
import { POSITIONS_LIST } from './listsOnScreen';
import { repeatWhileBusy } from './repeatWhileBusy';
import { LISTED_AFTER_CLOSE_MS, type ListedPosition } from './settlingStore';
import { positionsView } from './settlingViews';

export const positionsQuery = (exchange?: string, source?: string) => ({
  ...defineQuery<readonly ListedPosition[]>({
    key: ['positions', exchange, source],
    fetch: (token) => listPositions(token, exchange, source),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
    view: positionsView(exchange, source),
  }),
  meta: POSITIONS_LIST,
});

interface PartToClose extends Market {
  readonly positionId: string;
  readonly qty: DecimalText;
  /** Size of the position from which `qty` was computed. */
  readonly of: DecimalText;
}

/** In a falling market nobody can wait for a list. */
const PATIENCE_MS = 3_000;

class OtherSize extends Error {}

/**
 * For each position, the size from which this page last closed a part, or may have, and when. The position no longer
 * has that size, even if an old list says so.
 */
const lastSizes = new Map<string, { readonly of: DecimalText; readonly at: UnixMs }>();

function rememberSize({ positionId, of }: PartToClose): void {
  lastSizes.set(positionId, { of, at: Date.now() });
}

/**
 * Throws if the position has another size than the part was computed from. Another tab or the last press may have
 * closed a part, and half of the old size may now be all that is left. Also throws after a sleep or a sign-out.
 */
async function checkSize(token: string | null, { positionId, of }: PartToClose): Promise<void> {
  const isStillThere = rememberUser();
  const askedAt = Date.now();
  const positions = await answerWithin(PATIENCE_MS, listPositions(token));
  const position = positions?.find(({ id }) => id === positionId);
  const last = lastSizes.get(positionId);
  const isFromBefore = last?.of === of && (!position || isRecent(last.at, LISTED_AFTER_CLOSE_MS));
  const isOther = position !== undefined && Number(position.qty) !== Number(of);
  if (isFromBefore || isOther || !isRecent(askedAt, STEP_LIMIT_MS) || !isStillThere()) throw new OtherSize();
}

export const partialCloseMutation = defineMutation({
  oneAtATime: ({ positionId }: PartToClose) => positionId,
  wantsElse: areDifferent,
  async request(token, part) {
    await checkSize(token, part);
    return repeatWhileBusy(() => closePositionPartial(token, part.positionId, part.qty));
  },
  succeeded: (_, part) => rememberSize(part),
  success: 'aksiBersama.partialCloseBerhasil',
  invalidates: [['positions'], ['orders'], ['pnl', 'today'], ['profile', 'equity-summary']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats(error, part) {
    if (error instanceof OtherSize) {
      toast.warning(aboutMarket(part, translate('aksiGagal.posisiBerubah')));
      return true;
    }
    if (isUnanswered(error)) rememberSize(part);
    return handleZeroPositionError(error, part);
  },
  about: aboutMarket,
  failure: 'aksiGagal.partialClose',
  findOut: ({ positionId }) => askUntilListsChange(({ id }) => id === positionId),
});

export const moveStopToBreakEvenMutation = defineMutation({
  oneAtATime: ({ id }: Position) => id,
  request: (token, { id }) => moveStopToBreakEven(token, id),
  success: 'aksiBersama.slKeBreakEven',
  invalidates: [['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  about: aboutMarket,
  failure: 'aksiGagal.slKeBreakEven',
});

interface StopsToChange extends Market {
  readonly positionId: string;
  readonly patch: SlTpPatch;
}

export const updateSlTpMutation = defineMutation({
  oneAtATime: ({ positionId }: StopsToChange) => positionId,
  wantsElse: areDifferent,
  request: (token, { positionId, patch }) => updatePositionSlTp(token, positionId, patch),
  success: 'aksiBersama.slTpDiperbarui',
  invalidates: [['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  about: aboutMarket,
  failure: 'aksiGagal.updateSlTp',
});

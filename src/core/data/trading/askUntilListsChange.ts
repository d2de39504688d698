import { answerWithin } from '#base/answerWithin';
import { isRecent } from '#base/isRecent';
import { pause } from '#base/pause';
import { askAnew } from '#core/query/askAnew';
import { rememberUser } from '#core/session/rememberUser';
import type { Order, Position } from '#records/trading';
import { ordersOnScreen, positionsOnScreen, untilListsAnswer } from './listsOnScreen';

const ASK_EVERY_MS = 3_000;
/** By then the exchange has either done what it was asked for, or never will. */
const GIVE_UP_AFTER_MS = 30_000;

type Row = Position | Order;

/** Id and size of the listed rows that `concerns` selects, as text to compare. */
const listed = (concerns: (row: Row) => boolean) =>
  JSON.stringify([...positionsOnScreen().flat(), ...ordersOnScreen()].filter(concerns).map(({ id, qty }) => [id, qty]));

/**
 * For lost answers: refetches the positions and orders on screen until the rows that `concerns` selects have changed,
 * for half a minute, or until the end of an outage.
 */
export async function askUntilListsChange(concerns: (row: Row) => boolean): Promise<void> {
  const isStillThere = rememberUser();
  const before = listed(concerns);
  const askedAt = Date.now();
  while (isRecent(askedAt, GIVE_UP_AFTER_MS) && isStillThere() && listed(concerns) === before) {
    await pause(ASK_EVERY_MS);
    await answerWithin(ASK_EVERY_MS, Promise.all([askAnew(['positions']), askAnew(['orders'])]));
  }
  await untilListsAnswer();
}

import { onUserChange } from '#base/onUserChange';
import type { Stop } from '#base/Stop';
import { rememberUser } from '#core/session/rememberUser';
import { type Question, questionStore } from '#core/stores/questionStore';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import { NotSent } from './NotSent';

/**
 * Makes a question, or returns null if there is nothing to ask. May look up details first with `lookUp`, and what the
 * action depends on with `mustKnow`.
 */
export type Asks = () => Question | null | Promise<Question | null>;

const QUICK_MS = 1_000;

/** Tells the user that a press was heard if its question isn't ready soon, until the returned function is called. */
function noticeWait(): Stop {
  let notice = 0;
  const timer = setTimeout(() => {
    notice = toast.info(translate('confirmDanger.checking'), { durationMs: 0 });
  }, QUICK_MS);
  return () => {
    clearTimeout(timer);
    toast.dismiss(notice);
  };
}

/** Answers the current question with no, also while it is still being prepared. */
let takeBackLast = () => {};

onUserChange('question', () => takeBackLast());

/**
 * Whether the user agrees. Closing the question in any other way counts as no, and so does leaving the screen that
 * asks. A new question replaces an open one, so that nobody answers the wrong one.
 */
export function askUser(asks: Asks, leaving?: AbortSignal): Promise<boolean> {
  takeBackLast();
  if (leaving?.aborted) return Promise.resolve(false);
  const isStillThere = rememberUser();

  return new Promise((resolve) => {
    const endNotice = noticeWait();
    const isOver = () => takeBackLast !== takeBack;
    const takeBack = () => answer(false);
    function answer(isConfirmed: boolean): void {
      if (isOver()) return;
      takeBackLast = () => {};
      endNotice();
      questionStore.setState({ asked: null });
      resolve(isConfirmed && isStillThere());
    }
    async function ask(): Promise<void> {
      const question = await asks();
      if (isOver()) return;
      endNotice();
      if (question) questionStore.setState({ asked: { question, answer } });
      else answer(true);
    }

    takeBackLast = takeBack;
    leaving?.addEventListener('abort', takeBack);
    ask().catch((error) => {
      if (!(error instanceof NotSent)) reportError(error);
      else if (!isOver()) toast.warning(error.detail);
      takeBack();
    });
  });
}

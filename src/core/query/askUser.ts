import { onUserChange } from '#base/onUserChange';
import { rememberUser } from '#core/session/rememberUser';
import { type Question, questionStore } from '#core/stores/questionStore';
import { toast } from '#core/stores/toastStore';
import { NotSent } from './NotSent';
import { noticeWait } from './noticeWait';

/**
 * Makes a question, or returns null if there is nothing to ask. May look up details first with `lookUp`, and what the
 * action depends on with `mustKnow`.
 */
export type Asks = () => Question | null | Promise<Question | null>;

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

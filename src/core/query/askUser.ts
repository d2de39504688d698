import { onUserChange } from '#base/onUserChange';
import { rememberUser } from '#core/session/rememberUser';
import { type Question, questionStore } from '#core/stores/questionStore';

/** A question, or null where there is nothing to ask. It may have to look something up first, with `lookUp`. */
export type Asks = () => Question | null | Promise<Question | null>;

/** Takes back what is being asked, or looked up for that. */
let takeBackLast = () => {};

onUserChange('question', () => takeBackLast());

/**
 * Answers whether the user wants it: closing the question in any other way is a no, and so is leaving the screen that
 * asks. It takes the place of whatever was asked before, so that nobody answers one question for another.
 */
export function askUser(asks: Asks, leaving?: AbortSignal): Promise<boolean> {
  takeBackLast();
  if (leaving?.aborted) return Promise.resolve(false);
  const isStillThere = rememberUser();

  return new Promise((resolve) => {
    const isOver = () => takeBackLast !== takeBack;
    const takeBack = () => answer(false);
    function answer(isConfirmed: boolean): void {
      if (isOver()) return;
      takeBackLast = () => {};
      questionStore.setState({ asked: null });
      resolve(isConfirmed && isStillThere());
    }
    async function ask(): Promise<void> {
      const question = await asks();
      if (isOver()) return;
      if (question) questionStore.setState({ asked: { question, answer } });
      else answer(true);
    }

    takeBackLast = takeBack;
    leaving?.addEventListener('abort', takeBack);
    ask().catch((error) => {
      reportError(error);
      takeBack();
    });
  });
}

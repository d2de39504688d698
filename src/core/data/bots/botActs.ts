import type { Token } from '#core/api/callService';
import { activateDcaBot, deleteDcaBot, pauseDcaBot, resumeDcaBot, stopCloseDcaBot } from '#core/api/dcaBots';
import { activateGridBot, deleteGridBot, pauseGridBot, resumeGridBot, stopCloseGridBot } from '#core/api/gridBots';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/** What can be done to any bot. "stop-close" ends its position at market; the bot is then as new. */
export type Act = 'activate' | 'pause' | 'resume' | 'stop-close' | 'delete';

export interface ActAnswer {
  /** Why the first order could not be placed. */
  readonly seed_error?: string | null;
  readonly status?: string;
  /** False when brakes or filters kept the bot from buying. */
  readonly executed?: boolean;
}

type Send = (id: string, token: Token) => Promise<ActAnswer>;

export const SENDS: { readonly [Kind in 'grid' | 'dca']: Readonly<Record<Act, Send>> } = {
  grid: {
    activate: activateGridBot,
    pause: pauseGridBot,
    resume: resumeGridBot,
    'stop-close': stopCloseGridBot,
    delete: deleteGridBot,
  },
  dca: {
    activate: activateDcaBot,
    pause: pauseDcaBot,
    resume: resumeDcaBot,
    'stop-close': stopCloseDcaBot,
    delete: deleteDcaBot,
  },
};

/** All lists of bots, and what is counted from them. */
export const BOT_LISTS = [['strategies']];

const SEED_WARNING_MS = 12_000;

/** The bot has started, but somebody may have to help it. */
export function warnOfSeed({ seed_error: reason }: ActAnswer, text: string): void {
  if (reason) toast.warning(translate(text, { reason }), { durationMs: SEED_WARNING_MS });
}

/** One button does these, each in its turn, so that the second click of a double click lands on the next one. */
const ON_ONE_BUTTON: readonly string[] = ['activate', 'pause', 'resume'];

/** Whether a press on the same bot wants something else of it. */
export const isOtherAct = (first: string, second: string, isDoubleClick: boolean): boolean =>
  first !== second && !(isDoubleClick && ON_ONE_BUTTON.includes(first) && ON_ONE_BUTTON.includes(second));

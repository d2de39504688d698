import type { Token } from '#core/api/callService';
import { activateDcaBot, deleteDcaBot, pauseDcaBot, resumeDcaBot, stopCloseDcaBot } from '#core/api/dcaBots';
import { activateGridBot, deleteGridBot, pauseGridBot, resumeGridBot, stopCloseGridBot } from '#core/api/gridBots';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/** Acts that any bot allows. "stop-close" closes its position at market and resets the bot to before its activation. */
export type Act = 'activate' | 'pause' | 'resume' | 'stop-close' | 'delete';

export interface ActAnswer {
  /** Reason why the first order could not be placed. */
  readonly seed_error?: string | null;
  readonly status?: string;
  /** False if the bot did not buy, for example because of a circuit breaker or its balance. */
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

/** Root key of all lists of bots, and of figures computed from them. */
export const BOT_LISTS = [['strategies']];

const SEED_WARNING_MS = 12_000;

/** Warns that the bot could not place its first order. Until it can, it may be running or paused. */
export function warnOfSeed({ seed_error: reason }: ActAnswer): void {
  if (reason) toast.warning(translate('botsScreen.startsLater', { reason }), { durationMs: SEED_WARNING_MS });
}

/** One button offers these acts in turn, so the second click of a double click hits the next one. */
const ON_ONE_BUTTON: readonly string[] = ['activate', 'pause', 'resume'];

/** Whether a second press on the same bot asks for something else. */
export const isOtherAct = (first: string, second: string, isDoubleClick: boolean): boolean =>
  first !== second && !(isDoubleClick && ON_ONE_BUTTON.includes(first) && ON_ONE_BUTTON.includes(second));

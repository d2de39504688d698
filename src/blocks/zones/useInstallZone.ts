import { useEffect, useRef, useState } from 'react';
import { QUESTION_LIMIT_MS, STEP_LIMIT_MS } from '#base/timeLimits';
import { isInTime } from '#blocks/orders/isInTime';
import { stillWait } from '#blocks/orders/stillWait';
import type { ShownTerms } from '#core/data/checkTerms';
import { createZoneMutation, zonesQuery } from '#core/data/zones';
import { readAgain } from '#core/query/readAgain';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { rememberUser } from '#core/session/rememberUser';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { Zone, ZoneRequest } from '#records/zones';
import { useIsOnScreen } from '#ui/useIsOnScreen';

const RESULT_MS = 3000;

/** Question whether a zone may replace the one that its pair already has. */
export interface ZoneReplacePrompt {
  readonly existing: Zone;
  readonly request: ZoneRequest;
  readonly answer: (isWanted: boolean) => void;
}

export interface InstallZone {
  /** Calls `onInstalled` once the service has stored the zone. Asks first if it replaces another one. */
  readonly install: (request: ZoneRequest, onInstalled: () => void) => void;
  readonly isInstalling: boolean;
  readonly prompt: ZoneReplacePrompt | null;
  /** Message about the last installed zone, shown for a moment. */
  readonly result: string | null;
  readonly tell: (result: string) => void;
  /** Error of the last attempt, until the next one. */
  readonly failure: unknown;
}

const ownZones = () =>
  readAgain(zonesQuery({ kind: 'zone' }))
    .then(({ items }) => items)
    .catch(() => null);

/** `shown` has the terms on which the zone will be traded; null if the screen doesn't name them. */
export function useInstallZone(shown: ShownTerms | null): InstallZone {
  const t = useTranslate();
  const { runAsync, pending: isSending, error: failure, reset } = useServiceMutation(createZoneMutation);
  const [isChecking, setIsChecking] = useState(false);
  const [prompt, setPrompt] = useState<ZoneReplacePrompt | null>(null);
  const [result, setResult] = useState<string | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** True from the press until the outcome. Render state would let a second click through. */
  const isBusy = useRef(false);
  const isOnScreen = useIsOnScreen();
  useEffect(() => () => clearTimeout(timer.current), []);

  /**
   * Asks if the pair has a zone already. The zones are refetched for each press, since another tab or device may have
   * added one. The user may have left the screen by then: the zone is placed all the same, unless it needs the question.
   */
  async function confirmZoneReplace(request: ZoneRequest): Promise<boolean> {
    const pressedAt = Date.now();
    const isStillThere = rememberUser();
    const own = await ownZones();
    if (!isStillThere() || !isInTime(pressedAt, STEP_LIMIT_MS)) return false;
    if (!own) {
      toast.error(t('orderPanel.toastZonaNotLoaded', { pair: request.symbol }));
      return false;
    }
    const existing = own.find(({ symbol }) => symbol === request.symbol);
    if (!existing) return true;
    if (!isOnScreen.current) {
      toast.warning(t('orderPanel.zoneNotReplaced', { pair: request.symbol }));
      return false;
    }
    const isAgreed = await new Promise<boolean>((resolve) => {
      setPrompt({
        existing,
        request,
        answer(isWanted) {
          setPrompt(null);
          resolve(isWanted);
        },
      });
    });
    if (!isAgreed) return false;
    const left = await ownZones();
    if (!isStillThere() || !isInTime(pressedAt, QUESTION_LIMIT_MS)) return false;
    return stillWait(
      [existing.id],
      left?.map(({ id }) => id),
    );
  }

  async function install(request: ZoneRequest, onInstalled: () => void): Promise<void> {
    if (isBusy.current) return;
    isBusy.current = true;
    reset();
    setIsChecking(true);
    const isWanted = await confirmZoneReplace(request);
    setIsChecking(false);
    if (isWanted) {
      await runAsync({ zone: request, shown }).then(
        () => isOnScreen.current && onInstalled(),
        () => {
          // The mutation has told the user, and `failure` says why.
        },
      );
    }
    isBusy.current = false;
  }

  return {
    install,
    isInstalling: isSending || (isChecking && !prompt),
    prompt,
    result,
    tell(text) {
      clearTimeout(timer.current);
      setResult(text);
      timer.current = setTimeout(() => setResult(null), RESULT_MS);
    },
    failure,
  };
}

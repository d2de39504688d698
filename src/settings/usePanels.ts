import { useEffect, useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { goTo, useSearchParam } from '#base/address';
import { paintFirst } from '#base/paintFirst';
import { referralQuery } from '#core/data/referral';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { whenAtRest } from '#core/query/whenAtRest';
import { authStore } from '#core/session/authStore';
import { useTelegramReturn } from './account/telegramReturn';
import { PANELS, type PanelEntry } from './panels';

const FIRST = 'profile';

interface Panels {
  readonly listed: readonly PanelEntry[];
  /** Undefined for a name that no panel has, and while nobody knows yet whether it is for the user. */
  readonly shown: PanelEntry | undefined;
  readonly open: (id: string) => void;
}

/** The panels that the user may see, and the one that the address names. */
export function usePanels(): Panels {
  const named = useSearchParam('panel') ?? FIRST;
  const wanted = useTelegramReturn() ? 'account' : named;
  const user = useStore(authStore, (state) => state.user);
  const { data: referral, isError } = useServiceQuery(referralQuery());
  const isFor = (panel: PanelEntry) => (panel.isFor ? panel.isFor({ user, referral }) : true);

  const found = PANELS.find(({ id }) => id === wanted);
  const isBarred = found !== undefined && isFor(found) === false;
  useEffect(() => {
    // In its place, or Back would lead there again.
    if (isBarred) goTo({ change: { panel: null } }, 'replace');
  }, [isBarred]);

  useEffect(
    () =>
      whenAtRest(async () => {
        for (const { Panel } of PANELS) await Panel.load?.();
      }),
    [],
  );

  // Where nobody can say whom a panel is for, the first one is better than none.
  const isUnclear = found !== undefined && isFor(found) === undefined && isError;
  const shown =
    isBarred || isUnclear ? PANELS.find(({ id }) => id === FIRST) : found && isFor(found) ? found : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each panel
  useLayoutEffect(paintFirst, [shown]);

  return {
    listed: PANELS.filter(isFor),
    shown,
    open(id) {
      goTo({ change: { panel: id === FIRST ? null : id } });
      window.scrollTo(0, 0);
    },
  };
}

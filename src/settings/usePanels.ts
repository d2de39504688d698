import { useEffect, useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { goTo, useSearchParam } from '#base/address';
import { paintFirst } from '#base/paintFirst';
import { referralQuery } from '#core/data/referral';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { whenAtRest } from '#core/query/whenAtRest';
import { authStore } from '#core/session/authStore';
import { useTelegramReturn } from './account/telegramReturn';
import { FIRST_PANEL, openPanel } from './openPanel';
import { PANELS, type PanelEntry } from './panels';

interface Panels {
  readonly listed: readonly PanelEntry[];
  /** Undefined for an unknown name, and while it is unknown whether the user can see the panel. */
  readonly shown: PanelEntry | undefined;
  readonly open: (id: string) => void;
}

/** Panels that the user can see, and the one that the address names. */
export function usePanels(): Panels {
  const named = useSearchParam('panel') ?? FIRST_PANEL;
  const wanted = useTelegramReturn() ? 'account' : named;
  const user = useStore(authStore, (state) => state.user);
  const { data: referral, isError } = useServiceQuery(referralQuery());
  const isFor = (panel: PanelEntry) => (panel.isFor ? panel.isFor({ user, referral }) : true);

  const found = PANELS.find(({ id }) => id === wanted);
  const isBarred = found !== undefined && isFor(found) === false;
  useEffect(() => {
    // Replaces the history entry, or Back would lead to the barred panel again.
    if (isBarred) goTo({ change: { panel: null } }, 'replace');
  }, [isBarred]);

  useEffect(
    () =>
      whenAtRest(async () => {
        for (const { Panel } of PANELS) await Panel.load?.();
      }),
    [],
  );

  // If it can't be found out whether the user can see the panel, the first one is shown.
  const isUnclear = found !== undefined && isFor(found) === undefined && isError;
  const shown =
    isBarred || isUnclear ? PANELS.find(({ id }) => id === FIRST_PANEL) : found && isFor(found) ? found : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each panel
  useLayoutEffect(paintFirst, [shown]);

  return {
    listed: PANELS.filter(isFor),
    shown,
    open: openPanel,
  };
}

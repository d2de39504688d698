import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { usePlace } from '#base/address';
import { paintFirst } from '#base/paintFirst';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { whenAtRest } from '#core/query/whenAtRest';
import { CrashBoundary } from './CrashBoundary';
import { TABS, type TabEntry } from './nav/tabs';
import { ScreenAhead } from './ScreenAhead';

const DRAWN_AHEAD = TABS.find(({ loadAhead }) => loadAhead);

function useIsLoaded(entry: TabEntry | undefined): boolean {
  const [isLoaded, setIsLoaded] = useState(false);
  useEffect(
    () =>
      whenAtRest(async () => {
        try {
          await entry?.loadAhead?.();
          setIsLoaded(true);
        } catch {
          // It is asked for again when the screen is opened.
        }
      }),
    [entry],
  );
  return isLoaded;
}

/** What other tabs keep in the address: their change means nothing to it. */
const NOT_ITS_OWN = ['tab', 'panel', 'bview'];

interface AheadProps {
  readonly address: string;
  readonly onNav: NavigateTab;
}

/**
 * Drawn anew as soon as the address is another one, so that nothing of it comes to life for the pair that was there when
 * it was drawn.
 */
const Ahead = memo(({ onNav }: AheadProps) => DRAWN_AHEAD && <DRAWN_AHEAD.Screen onNav={onNav} />);

interface TabScreensProps {
  readonly tab: TabEntry;
  readonly onNav: NavigateTab;
}

/**
 * The current tab's screen. The one that takes longest is drawn ahead of each visit while the page is at rest, without
 * its effects: it asks for nothing and hears nothing until it is opened, and begins as new every time.
 */
export function TabScreens({ tab: { id, Screen }, onNav }: TabScreensProps) {
  const isOpen = id === DRAWN_AHEAD?.id;
  const isLoaded = useIsLoaded(DRAWN_AHEAD);
  const [wasOpen, setWasOpen] = useState(isOpen);
  const [visit, setVisit] = useState(0);
  if (wasOpen !== isOpen) {
    setWasOpen(isOpen);
    if (wasOpen) setVisit(visit + 1);
  }
  const paintedId = useRef(id);
  useLayoutEffect(() => {
    if (paintedId.current !== id) paintFirst();
    paintedId.current = id;
  }, [id]);
  const { query } = usePlace();
  const address = [...query].filter(([name]) => !NOT_ITS_OWN.includes(name)).join();
  return (
    <>
      {!isOpen && (
        <CrashBoundary key={id}>
          <Screen onNav={onNav} />
        </CrashBoundary>
      )}
      {DRAWN_AHEAD && (isOpen || isLoaded) && (
        <ScreenAhead tab={DRAWN_AHEAD.id} isOpen={isOpen} visit={visit}>
          <CrashBoundary>
            <Ahead address={address} onNav={onNav} />
          </CrashBoundary>
        </ScreenAhead>
      )}
    </>
  );
}

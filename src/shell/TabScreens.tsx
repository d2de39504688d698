import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { usePlace } from '#base/address';
import { paintFirst } from '#base/paintFirst';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { whenAtRest } from '#core/query/whenAtRest';
import { CrashBoundary } from './CrashBoundary';
import { TABS, type TabEntry } from './nav/tabs';
import { ScreenAhead } from './ScreenAhead';

const DRAWN_AHEAD = TABS.filter(({ loadAhead }) => loadAhead);

function useIsLoaded(entry: TabEntry): boolean {
  const [isLoaded, setIsLoaded] = useState(false);
  useEffect(
    () =>
      whenAtRest(async () => {
        try {
          await entry.loadAhead?.();
          setIsLoaded(true);
        } catch {
          // The code is requested again when the screen is opened.
        }
      }),
    [entry],
  );
  return isLoaded;
}

/** Parameters of other tabs. A change of these does not affect the screen. */
const NOT_ITS_OWN = ['tab', 'bview'];

interface ContentProps {
  readonly entry: TabEntry;
  readonly address: string;
  readonly onNav: NavigateTab;
}

/**
 * Renders again as soon as `address` changes. Otherwise a screen would open with the pair that was in the address when
 * it was rendered ahead.
 */
const Content = memo(({ entry: { Screen }, onNav }: ContentProps) => <Screen onNav={onNav} />);

interface DrawnAheadProps extends ContentProps {
  readonly isOpen: boolean;
}

/**
 * A screen that is rendered ahead of each visit while the page is idle, without its effects. It requests nothing and
 * subscribes to nothing until it is opened, and each visit starts afresh.
 */
function DrawnAhead({ isOpen, ...content }: DrawnAheadProps) {
  const isLoaded = useIsLoaded(content.entry);
  const [wasOpen, setWasOpen] = useState(isOpen);
  const [visit, setVisit] = useState(0);
  if (wasOpen !== isOpen) {
    setWasOpen(isOpen);
    if (wasOpen) setVisit(visit + 1);
  }
  return (
    (isOpen || isLoaded) && (
      <ScreenAhead tab={content.entry.id} isOpen={isOpen} visit={visit}>
        <CrashBoundary>
          <Content {...content} />
        </CrashBoundary>
      </ScreenAhead>
    )
  );
}

interface TabScreensProps {
  readonly tab: TabEntry;
  readonly onNav: NavigateTab;
}

/** The current tab's screen, and out of sight those that take longest to render. */
export function TabScreens({ tab, onNav }: TabScreensProps) {
  const { id, Screen } = tab;
  const paintedId = useRef(id);
  useLayoutEffect(() => {
    if (paintedId.current !== id) paintFirst();
    paintedId.current = id;
  }, [id]);
  const { query } = usePlace();
  const address = [...query].filter(([name]) => !NOT_ITS_OWN.includes(name)).join();
  return (
    <>
      {!DRAWN_AHEAD.includes(tab) && (
        <CrashBoundary key={id}>
          <Screen onNav={onNav} />
        </CrashBoundary>
      )}
      {DRAWN_AHEAD.map((entry) => (
        <DrawnAhead key={entry.id} entry={entry} isOpen={entry === tab} address={address} onNav={onNav} />
      ))}
    </>
  );
}

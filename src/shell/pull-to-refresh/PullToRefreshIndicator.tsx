/*
 * Draws the spinner that follows the finger and runs the refetch when the pull was long enough.
 * bindPullToRefresh turns touches into calls of place and refresh, and asks isBusy before it
 * starts a new pull. Movement goes straight to the element's style, so a touch move causes no
 * render; only the loading state does.
 */
import { useEffect, useRef, useState } from 'react';
import { pause } from '#base/pause';
import { isNativeApp } from '#core/phone/nativeBridge';
import { queryClient } from '#core/query/queryClient';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { bindPullToRefresh } from './bindPullToRefresh';
import './pullToRefresh.css';

const REST_PX = 56;
const OPAQUE_PX = 64;
const SHORTEST_MS = 600;
const LONGEST_MS = 8000;

/** In the phone application, pulling down at the top of a page refetches everything on the screen. */
export function PullToRefreshIndicator() {
  return isNativeApp() ? <Indicator /> : null;
}

function Indicator() {
  const t = useTranslate();
  const element = useRef<HTMLDivElement>(null);
  const [isLoading, setIsLoading] = useState(false);

  useEffect(() => {
    // Kept in the closure because the effect runs once: isLoading would stay false in here.
    let isBusy = false;
    const place = (px: number, animated: boolean) => {
      // A refresh can outlast the component, and the ref is null by then.
      if (!element.current) return;
      const { style } = element.current;
      style.transition = animated ? 'transform 0.22s ease, opacity 0.22s ease' : 'none';
      style.transform = `translate(-50%, ${px}px)`;
      // Half visible at 32 px, fully from 64 px on.
      style.opacity = String(Math.min(1, px / OPAQUE_PX));
    };
    const refresh = async () => {
      if (isBusy) return;
      isBusy = true;
      setIsLoading(true);
      place(REST_PX, true);
      const answers = queryClient.refetchQueries({ type: 'active' });
      // Takes at least 600 ms, so the spinner doesn't flash, and stops waiting for the answers
      // after 8000 ms.
      await Promise.all([pause(SHORTEST_MS), Promise.race([answers, pause(LONGEST_MS)])]);
      place(0, true);
      setIsLoading(false);
      isBusy = false;
    };
    return bindPullToRefresh({ place, refresh, isBusy: () => isBusy });
  }, []);

  return (
    <div
      ref={element}
      className={classes('tarik-segarkan', isLoading && 'memuat')}
      role="status"
      aria-hidden={!isLoading}
    >
      <span className="ts-putar" />
      {isLoading && <span className="vh">{t('frame.refreshing')}</span>}
    </div>
  );
}

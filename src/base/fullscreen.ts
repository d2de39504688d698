import type { Stop } from './Stop';

declare global {
  // Safari's names, the only ones there before version 16.4.
  interface Document {
    readonly webkitFullscreenElement?: Element | null;
    webkitExitFullscreen?(): unknown;
  }
  interface Element {
    webkitRequestFullscreen?(): unknown;
  }
}

/** Marks an element that fills the window because the browser refused fullscreen, for its styles. */
const MARK = 'data-fills-window';
let filling: Element | null = null;

/** The element in fullscreen, or the one that fills the window instead. */
export const fullscreenElement = (): Element | null =>
  document.fullscreenElement ?? document.webkitFullscreenElement ?? filling;

export const isWindowFilled = (): boolean => filling !== null;

/** Shows an element as if it were in fullscreen. Null ends it. */
export function fillWindow(element: Element | null): void {
  filling?.removeAttribute(MARK);
  element?.setAttribute(MARK, '');
  filling = element;
  document.dispatchEvent(new Event('fullscreenchange'));
}

/** Fills the window if the browser refuses, or has no fullscreen for elements, as on iPhones. */
export async function enterFullscreen(element: Element): Promise<void> {
  try {
    const request = element.requestFullscreen ?? element.webkitRequestFullscreen;
    await request.call(element);
  } catch {
    fillWindow(element);
  }
}

export async function leaveFullscreen(): Promise<void> {
  if (filling) return fillWindow(null);
  try {
    await (document.exitFullscreen ?? document.webkitExitFullscreen)?.call(document);
  } catch {
    // The user has already left fullscreen.
  }
}

const EVENTS = ['fullscreenchange', 'webkitfullscreenchange'];

export function onFullscreenChange(listener: () => void): Stop {
  for (const event of EVENTS) document.addEventListener(event, listener);
  return () => {
    for (const event of EVENTS) document.removeEventListener(event, listener);
  };
}

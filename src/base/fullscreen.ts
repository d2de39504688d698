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

export const fullscreenElement = (): Element | null =>
  document.fullscreenElement ?? document.webkitFullscreenElement ?? null;

/** Rejects if the browser refuses, or has no fullscreen for elements, as on iPhones. */
export async function enterFullscreen(element: Element): Promise<void> {
  const request = element.requestFullscreen ?? element.webkitRequestFullscreen;
  if (!request) throw new Error('this browser has no fullscreen for elements');
  await request.call(element);
}

export async function leaveFullscreen(): Promise<void> {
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

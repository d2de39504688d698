import type { Stop } from './Stop';

declare global {
  // Safari's names, until 16.4 the only ones there.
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

/** Fails where the browser refuses, or cannot do it at all, as on iPhones. */
export async function enterFullscreen(element: Element): Promise<void> {
  const request = element.requestFullscreen ?? element.webkitRequestFullscreen;
  if (!request) throw new Error('this browser has no fullscreen for elements');
  await request.call(element);
}

export async function leaveFullscreen(): Promise<void> {
  try {
    await (document.exitFullscreen ?? document.webkitExitFullscreen)?.call(document);
  } catch {
    // The user was faster.
  }
}

const EVENTS = ['fullscreenchange', 'webkitfullscreenchange'];

export function onFullscreenChange(hear: () => void): Stop {
  for (const event of EVENTS) document.addEventListener(event, hear);
  return () => {
    for (const event of EVENTS) document.removeEventListener(event, hear);
  };
}

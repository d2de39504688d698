import { currentPlace } from '#base/address';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { isNativeApp } from '#core/phone/nativeBridge';

const KEY = 'cv.intro.done';

/**
 * Whether to show the introduction: once in the phone application if no link has opened it, and always if the address
 * asks for it.
 */
export function shouldShowIntro(): boolean {
  const { query, hash } = currentPlace();
  if (query.get('intro') === '1') return true;
  return isNativeApp() && !query.toString() && !hash && safeGetItem(KEY) !== '1';
}

export const markIntroDone = () => safeSetItem(KEY, '1');

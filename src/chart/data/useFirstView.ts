import { usePhoneWidth } from '#ui/usePhoneWidth';
import { useRightOffset } from './useRightOffset';
import type { FirstView } from './zoomWidth';

/** On a phone 150 bars would be mere lines. */
export const useFirstView = (): FirstView => ({ bars: usePhoneWidth() ? 60 : 150, offset: useRightOffset() });

import { usePhoneWidth } from '#ui/usePhoneWidth';
import { useRightOffset } from './useRightOffset';
import type { FirstView } from './zoomWidth';

/** Fewer bars on phones, where 150 would be mere lines. */
export const useFirstView = (): FirstView => ({ bars: usePhoneWidth() ? 60 : 150, offset: useRightOffset() });

import { useWidthUpTo } from './useWidthUpTo';

/** True while the window is as narrow as a phone; the component is drawn again when that changes. */
export const usePhoneWidth = (): boolean => useWidthUpTo(768);

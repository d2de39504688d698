import { useWidthUpTo } from './useWidthUpTo';

/** Whether the window is as narrow as a phone's. The component renders again when that changes. */
export const usePhoneWidth = (): boolean => useWidthUpTo(768);

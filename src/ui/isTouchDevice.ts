/** Whether fields open an on-screen keyboard when they get the focus. */
export const isTouchDevice = () => window.matchMedia('(pointer: coarse)').matches;

/** For the `ref` of a note that refuses a press: scrolls it into view, since it may stand outside the visible part. */
export const showRefusal = (note: HTMLElement | null) => note?.scrollIntoView({ block: 'nearest' });

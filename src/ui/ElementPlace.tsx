import { useLayoutEffect, useRef } from 'react';

/**
 * Where an element stands that is drawn into from elsewhere: it moves in with all that was typed into it. The place adds
 * no box of its own, so that heights reach through it.
 */
export function ElementPlace({ element }: { readonly element: HTMLElement }) {
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => place.current?.append(element), [element]);
  return <div ref={place} style={{ display: 'contents' }} />;
}

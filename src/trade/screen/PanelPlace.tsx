import { useLayoutEffect, useRef } from 'react';

/** Where a layout has the order panel, which moves in with all that was typed into it. */
export function PanelPlace({ panel }: { readonly panel: HTMLElement }) {
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => place.current?.append(panel), [panel]);
  return <div ref={place} />;
}

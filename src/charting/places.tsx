import { createContext, type ReactNode, useCallback, useContext, useLayoutEffect, useMemo, useState } from 'react';
import { createPortal } from 'react-dom';
import type { PlaceName } from './ChartHost';

interface Places {
  readonly elements: ReadonlyMap<PlaceName, HTMLElement>;
  readonly setElement: (name: PlaceName, element: HTMLElement | null) => void;
}

const PlacesContext = createContext<Places | null>(null);

function usePlaces(): Places {
  const places = useContext(PlacesContext);
  if (!places) throw new Error('controls need a ChartPlaces around the chart');
  return places;
}

/** Connects a chart's layout and its layers: what a layer draws in a `PutAt` appears in the layout's `Place`. */
export function ChartPlaces({ children }: { readonly children: ReactNode }) {
  const [elements, setElements] = useState<Places['elements']>(new Map());
  const setElement = useCallback<Places['setElement']>(
    (name, element) =>
      setElements((before) => {
        const after = new Map(before);
        if (element) after.set(name, element);
        else after.delete(name);
        return after;
      }),
    [],
  );
  const places = useMemo(() => ({ elements, setElement }), [elements, setElement]);
  return <PlacesContext value={places}>{children}</PlacesContext>;
}

/** A place in the layout for the controls of layers. */
export function Place({ name, className }: { readonly name: PlaceName; readonly className?: string }) {
  const { setElement } = usePlaces();
  const hold = useCallback((element: HTMLElement | null) => setElement(name, element), [name, setElement]);
  return <div ref={hold} className={className} />;
}

interface PutAtProps {
  readonly place: PlaceName;
  /** Smaller numbers come first, on screen and for the Tab key. */
  readonly order?: number;
  readonly children: ReactNode;
}

/** Draws a layer's controls at a `Place` of the layout. */
export function PutAt({ place, order = 0, children }: PutAtProps) {
  const parent = usePlaces().elements.get(place);
  const [own] = useState(() => document.createElement('div'));
  useLayoutEffect(() => {
    if (!parent) return;
    own.style.display = 'contents';
    own.dataset.order = String(order);
    const next = Array.from(parent.children).find(
      (other) => other instanceof HTMLElement && Number(other.dataset.order) > order,
    );
    parent.insertBefore(own, next ?? null);
    return () => own.remove();
  }, [parent, own, order]);
  return createPortal(children, own);
}

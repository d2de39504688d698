import {
  defaultRangeExtractor,
  observeElementOffset,
  observeElementRect,
  type Range,
  useVirtualizer,
} from '@tanstack/react-virtual';
import { type RefObject, useLayoutEffect, useState } from 'react';

const page = () => document.documentElement;

/** What scrolls the list: the closest box that holds more than it shows, else the page. */
function scrollerOf(list: Element): Element {
  for (let box = list.parentElement; box && box !== document.body; box = box.parentElement) {
    // One px may come from rounding.
    if (box.scrollHeight > box.clientHeight + 1 && /auto|scroll/.test(getComputedStyle(box).overflowY)) return box;
  }
  return page();
}

/** An element, or several that React keeps together. */
interface Measurable {
  getClientRects(): Iterable<DOMRect>;
}

interface RowInSight {
  readonly index: number;
  readonly key: string;
  /** Px that stand for the rows left out before it. */
  readonly gap: number;
}

interface RowsInSight {
  readonly rows: readonly RowInSight[];
  /** Px that stand for the rows left out after the last one. */
  readonly rest: number;
  /** Takes every drawn row, since heights may differ. */
  readonly measure: (index: number, row: Measurable) => void;
}

interface Options {
  readonly list: RefObject<Element | null>;
  readonly keys: readonly string[];
  /** About how high a row is, in px. */
  readonly rowHeight: number;
  /** A row that is drawn wherever it is, like the one that has the focus. */
  readonly heldKey?: string | null;
}

/** Which rows of a long list have to be drawn, whatever scrolls it: its own box, a dialog or the page. */
export function useRowsInSight({ list, keys, rowHeight, heldKey }: Options): RowsInSight {
  const [scroller, setScroller] = useState<Element | null>(null);
  const [top, setTop] = useState(0);
  const held = heldKey ? keys.indexOf(heldKey) : -1;

  const virtualizer = useVirtualizer<Element, Element, string>({
    count: keys.length,
    getScrollElement: () => scroller,
    estimateSize: () => rowHeight,
    getItemKey: (index) => keys[index] ?? '',
    overscan: 4,
    scrollMargin: top,
    rangeExtractor(range: Range) {
      const inSight = defaultRangeExtractor(range);
      return held < 0 || inSight.includes(held) ? inSight : [...inSight, held].sort((a, b) => a - b);
    },
    observeElementRect(instance, tell) {
      if (instance.scrollElement !== page()) return observeElementRect(instance, tell);
      const look = () => tell({ width: window.innerWidth, height: window.innerHeight });
      look();
      window.addEventListener('resize', look);
      return () => window.removeEventListener('resize', look);
    },
    observeElementOffset(instance, tell) {
      if (instance.scrollElement !== page()) return observeElementOffset(instance, tell);
      const look = () => tell(page().scrollTop, false);
      look();
      document.addEventListener('scroll', look, { passive: true });
      return () => document.removeEventListener('scroll', look);
    },
    useFlushSync: false,
  });

  // After each drawing, since what stands above the list may have changed too.
  useLayoutEffect(() => {
    if (!list.current) return;
    const found = scrollerOf(list.current);
    const edge = found === page() ? 0 : found.getBoundingClientRect().top;
    setScroller(found);
    setTop(Math.round(list.current.getBoundingClientRect().top - edge + found.scrollTop));
  });

  let end = top;
  const rows = virtualizer.getVirtualItems().map((item) => {
    const gap = item.start - end;
    end = item.end;
    return { index: item.index, key: item.key, gap };
  });
  return {
    rows,
    rest: virtualizer.getTotalSize() + top - end,
    measure(index, row) {
      const height = [...row.getClientRects()].reduce((sum, part) => sum + part.height, 0);
      // A list that is hidden has no heights.
      if (height > 0) virtualizer.resizeItem(index, height);
    },
  };
}

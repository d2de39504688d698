/*
 * Stacks one canvas per overlay name over an element and runs the painters that callers put on
 * them. A full paint stores the chart's space and left edge and goes over the sheets at once. A
 * changed painter only marks its sheet as dirty and waits for an animation frame, which reuses the
 * stored space. Both ways clear a sheet before its painters run, in the order they were added.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { Overlay, OverlayName, Painter } from './Overlay';

/**
 * This is also the stacking order: the index plus 3 becomes the z-index, so session gets 3 and
 * trend 6.
 */
const NAMES: readonly OverlayName[] = ['session', 'vp', 'zone', 'trend'];

interface Sheet {
  readonly canvas: HTMLCanvasElement;
  readonly painters: Set<{ paint: Painter | null }>;
  isEmpty: boolean;
  isDirty: boolean;
}

/**
 * Transparent canvases over the price area. They are painted within the redraw of `lightweight-charts`, so that they
 * never lag behind the bars. An empty canvas costs nothing.
 */
export function createOverlays(element: HTMLElement) {
  const sheets = new Map<OverlayName, Sheet>();
  for (const [order, name] of NAMES.entries()) {
    const canvas = document.createElement('canvas');
    canvas.className = `z-${name}`;
    canvas.setAttribute('aria-hidden', 'true');
    Object.assign(canvas.style, { position: 'absolute', top: '0', pointerEvents: 'none', zIndex: String(order + 3) });
    element.append(canvas);
    sheets.set(name, { canvas, painters: new Set(), isEmpty: true, isDirty: false });
  }
  let space: ChartSpace | null = null;
  let left = 0;
  let frame = 0;

  function paintSheet(sheet: Sheet): void {
    sheet.isDirty = false;
    const { canvas } = sheet;
    const painters = [...sheet.painters].flatMap(({ paint }) => paint ?? []);
    // A sheet that has just lost its last painter still has `isEmpty` false, so it gets past this
    // once and is cleared.
    if (sheet.isEmpty && painters.length === 0) return;
    const width = space?.width ?? 0;
    const height = space?.height ?? 0;
    const ratio = devicePixelRatio;
    const columns = Math.round(width * ratio);
    const rows = Math.round(height * ratio);
    // Assigning a canvas size wipes the bitmap even if the value is the same, so this happens only
    // on a change.
    if (canvas.width !== columns || canvas.height !== rows) {
      canvas.width = columns;
      canvas.height = rows;
      canvas.style.width = `${width}px`;
      canvas.style.height = `${height}px`;
    }
    canvas.style.left = `${left}px`;
    const g = canvas.getContext('2d');
    if (!g) return;
    g.setTransform(ratio, 0, 0, ratio, 0, 0);
    g.clearRect(0, 0, width, height);
    sheet.isEmpty = painters.length === 0 || !space;
    if (!space) return;
    for (const paint of painters) {
      g.save();
      // A painter that throws is reported, and the restore below still runs, so the next one
      // starts from the same transform and styles.
      try {
        paint(g, space);
      } catch (fault) {
        reportError(fault);
      }
      g.restore();
    }
  }

  function paintDirty(): void {
    // Without this reset, `repaint` would take the old id for a pending frame and never request
    // another.
    frame = 0;
    for (const sheet of sheets.values()) if (sheet.isDirty) paintSheet(sheet);
  }

  return {
    paint(next: ChartSpace | null, leftEdge: number): void {
      space = next;
      left = leftEdge;
      for (const sheet of sheets.values()) paintSheet(sheet);
    },
    add(name: OverlayName): Overlay {
      const sheet = sheets.get(name);
      const own: { paint: Painter | null } = { paint: null };
      sheet?.painters.add(own);
      // Repaints this canvas only: a redraw of `lightweight-charts` costs much more.
      const repaint = () => {
        if (!sheet) return;
        sheet.isDirty = true;
        frame ||= requestAnimationFrame(paintDirty);
      };
      return {
        show(paint) {
          own.paint = paint;
          repaint();
        },
        remove() {
          if (sheet?.painters.delete(own) && own.paint) repaint();
        },
      };
    },
    close(): void {
      cancelAnimationFrame(frame);
      for (const { canvas } of sheets.values()) canvas.remove();
    },
  };
}

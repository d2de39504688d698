import type { ChartSpace } from '#engines/ChartSpace';
import type { DrawnLine, Kit } from './kit/createKit';
import type { Drag, PointerAt, PressLayer } from './PressLayer';
import type { PriceLine, PriceLines } from './PriceLines';

/** A press takes a line within this distance, in pixels. */
const REACH = { mouse: 7, pen: 16, touch: 16 } as const;

interface OwnLine {
  line: PriceLine;
  /** Price of a drag, until the layer shows its lines again. Null otherwise. */
  moved: number | null;
  drawn: DrawnLine | null;
  /** Look that `lightweight-charts` has, as JSON. */
  known: string;
  isGone: boolean;
}

function lookOf({ line, moved }: OwnLine, space: ChartSpace | null) {
  const { color, width, dash, title, isHidden } = line;
  const price = moved ?? line.price;
  const y = space?.y(price) ?? 0;
  // `lightweight-charts` moves labels from beyond the edge into the chart.
  const hasLabel = line.hasLabel && y >= 0 && y <= (space?.height ?? 0);
  return { price, color, width, dash, title, hasLabel, isHidden };
}

interface PriceLinesOptions {
  readonly space: () => ChartSpace | null;
  readonly onChange: () => void;
}

/** The price lines of all layers. */
export function createPriceLines({ space, onChange }: PriceLinesOptions) {
  const lines = new Set<OwnLine>();
  let held: OwnLine | null = null;

  function lineAt({ y, pointer }: PointerAt): OwnLine | null {
    const shown = space();
    let nearest: OwnLine | null = null;
    let reach: number = REACH[pointer];
    for (const own of shown ? lines : []) {
      const distance = Math.abs((shown?.y(own.moved ?? own.line.price) ?? 0) - y);
      const isNearer = nearest ? distance < reach : distance <= reach;
      if (own.line.isForMouse && pointer !== 'mouse') continue;
      if (!own.line.drop || own.isGone || own.line.isHidden || !isNearer) continue;
      nearest = own;
      reach = distance;
    }
    return nearest;
  }

  function hold(own: OwnLine): Drag {
    held = own;
    const before = own.moved;
    return {
      isUpright: true,
      move({ y }) {
        const price = space()?.price(y);
        if (price === undefined || !Number.isFinite(price) || price <= 0) return;
        own.moved = own.line.allow?.(price) ?? price;
        own.line.onDrag?.(own.moved);
        onChange();
      },
      end(_at, how) {
        held = null;
        const { moved } = own;
        const isMoved = moved !== null && moved !== before;
        // The layer may have removed the line during the drag. Then there is nothing to drop.
        const isTaken = how !== 'undone' && isMoved && !own.isGone && (own.line.drop?.(moved) ?? false);
        if (!isTaken) own.moved = before;
        own.line.onDrag?.(null);
        onChange();
      },
    };
  }

  const presses: PressLayer = {
    press(at) {
      const own = lineAt(at);
      return own && hold(own);
    },
    hover: (at) => (lineAt(at) ? 'ns-resize' : null),
  };

  return {
    presses,
    add(): PriceLines {
      const own = new Map<string, OwnLine>();
      const show = (next: readonly PriceLine[]) => {
        const keys = new Set(next.map(({ key }) => key));
        for (const [key, gone] of own) {
          if (keys.has(key)) continue;
          gone.isGone = true;
          own.delete(key);
        }
        for (const line of next) {
          const known = own.get(line.key);
          if (!known) {
            const added = { line, moved: null, drawn: null, known: '', isGone: false };
            own.set(line.key, added);
            lines.add(added);
            continue;
          }
          known.line = line;
          // Keeps the layer's order: of two equally near lines, a press takes the first.
          lines.delete(known);
          lines.add(known);
          // A line that is being dragged stays under the pointer, whatever its layer shows.
          if (known !== held) known.moved = null;
        }
        onChange();
      };
      return { show, remove: () => show([]) };
    },

    /** Applies all changes to `lightweight-charts`. */
    draw(kit: Pick<Kit, 'addLine'>): void {
      for (const own of lines) {
        if (own.isGone) {
          own.drawn?.remove();
          lines.delete(own);
          continue;
        }
        const look = lookOf(own, space());
        const key = JSON.stringify(look);
        if (key === own.known) continue;
        own.known = key;
        if (own.drawn) own.drawn.style(look);
        else own.drawn = kit.addLine(look);
      }
    },
  };
}

/*
 * Makes an icon component for each drawing tool from the paths in its record.
 */
import type { ToolIcon, ToolKey } from '#engines/drawings/DrawingTool';
import { DRAWING_TOOLS } from '#engines/drawings/drawingTools';
import type { Drawing as Icon } from '#ui/Icon';

/**
 * Returns a component, not an element, and runs once for each tool when the module loads. Made
 * during a render, it would be a new component type to React each time, and the icon would be
 * mounted again.
 */
const asIcon =
  ({ lines, dashed, shaded, dots = [] }: ToolIcon): Icon =>
  ({ className }) => (
    <svg
      viewBox="0 0 24 24"
      className={className}
      aria-hidden="true"
      fill="none"
      stroke="currentColor"
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {shaded && <path d={shaded} fill="currentColor" fillOpacity={0.35} stroke="none" />}
      <path d={lines} />
      {dashed && <path d={dashed} strokeDasharray="3 3" />}
      {dots.map(([x, y]) => (
        <circle key={`${x} ${y}`} cx={x} cy={y} r={2} fill="currentColor" stroke="none" />
      ))}
    </svg>
  );

/** Icons of the tools, drawn from their records. */
export const TOOL_ICONS: ReadonlyMap<ToolKey, Icon> = new Map(
  DRAWING_TOOLS.map(({ key, icon }) => [key, asIcon(icon)]),
);

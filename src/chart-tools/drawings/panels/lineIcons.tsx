/*
 * Makes the icons for the style controls as small SVG components that take their colour from the
 * surrounding text. The factories run outside rendering, so the lists made here hold stable
 * components.
 */
import type { Drawing as Icon } from '#ui/Icon';

/**
 * Widths are in units of the 24-unit view box, so the 4px choice is drawn 6 units thick.
 */
const line =
  (width: number, dashes?: string): Icon =>
  ({ className }) => (
    <svg viewBox="0 0 24 24" className={className} aria-hidden="true">
      <path d="M1 12H23" fill="none" stroke="currentColor" strokeWidth={width} strokeDasharray={dashes} />
    </svg>
  );

/** A short line in each width. */
export const WIDTH_ICONS = [1, 2, 3, 4].map((width) => ({ width, icon: line(width * 1.5) }));

/**
 * `as const` keeps each style and name key a literal type instead of a plain string.
 */
export const STYLE_ICONS = [
  { style: 'solid', nameKey: 'chartCard.styleSolid', icon: line(2) },
  { style: 'dashed', nameKey: 'chartCard.styleDashed', icon: line(2, '5 3') },
  { style: 'dotted', nameKey: 'chartCard.styleDotted', icon: line(2, '1.5 3') },
] as const;

/**
 * The letter grows with the size up to 16, the height of the view box: 12 is drawn at 12, but 24
 * at 16.
 */
export const letterIcon =
  (size: number): Icon =>
  ({ className }) => (
    <svg viewBox="0 0 16 16" className={className} aria-hidden="true">
      <text x={8} y={13} textAnchor="middle" fontSize={Math.min(16, size)} fill="currentColor" stroke="none">
        A
      </text>
    </svg>
  );

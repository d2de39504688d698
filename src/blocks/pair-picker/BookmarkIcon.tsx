/**
 * Draws a bookmark outline in the colour of the surrounding text and fills it if `filled` is set;
 * screen readers skip it.
 */
interface BookmarkIconProps {
  readonly filled?: boolean;
}

export function BookmarkIcon({ filled }: BookmarkIconProps) {
  return (
    <svg
      width={14}
      height={14}
      viewBox="0 0 24 24"
      fill={filled ? 'currentColor' : 'none'}
      stroke="currentColor"
      strokeWidth={1.8}
      strokeLinejoin="round"
      aria-hidden="true"
    >
      <path d="M18 21l-6-4.5L6 21V5a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2z" />
    </svg>
  );
}

/**
 * Draws the logo as inline SVG, without an image request: five squares of 4.2 units, the middle
 * one centred at 12 of 24.
 */
const SQUARES = [
  [5.5, 5.5],
  [9.9, 9.9],
  [14.3, 14.3],
  [14.3, 5.5],
  [5.5, 14.3],
] as const;

export function OkxLogo() {
  return (
    <svg className="exch-logo-img" viewBox="0 0 24 24" aria-hidden="true" focusable="false">
      <rect width="24" height="24" rx="5" fill="#808798" fillOpacity={0.24} />
      {SQUARES.map(([x, y]) => (
        <rect key={`${x} ${y}`} x={x} y={y} width="4.2" height="4.2" fill="#7a8197" />
      ))}
    </svg>
  );
}

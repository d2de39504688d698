interface SkeletonProps {
  /** About the width of the expected text: "62%". */
  readonly width?: string | number;
  readonly height?: string | number;
  readonly radius?: string | number;
}

/** Placeholder for a text that is loading. */
export function Skeleton({ width, height = 14, radius }: SkeletonProps) {
  return <span className="skeleton" style={{ width, height, borderRadius: radius }} aria-hidden="true" />;
}

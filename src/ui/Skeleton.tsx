interface SkeletonProps {
  /** About as wide as the text that will stand there: "62%". */
  readonly width: string;
}

export function Skeleton({ width }: SkeletonProps) {
  return <span className="skel" style={{ width }} />;
}

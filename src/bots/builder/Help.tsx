import { InfoBadge } from '#ui/InfoBadge';

interface HelpProps {
  /** Label of the explained setting. */
  readonly about: string;
  readonly text: string;
}

/** Badge that explains a setting. Screen readers hear which one. */
export function Help({ about, text }: HelpProps) {
  return <InfoBadge text={text} about={about} />;
}

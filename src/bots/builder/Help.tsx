import { InfoBadge } from '#ui/InfoBadge';

interface HelpProps {
  /** The label that it explains. */
  readonly about: string;
  readonly text: string;
}

/** Explains a setting, and says to the ear which. */
export function Help({ about, text }: HelpProps) {
  return <InfoBadge text={text} about={about} />;
}

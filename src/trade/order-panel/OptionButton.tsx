import { Button } from '#ui/Button';

interface OptionButtonProps {
  readonly label: string;
  readonly value: string;
  /** What the value means, or why it can't be changed. */
  readonly title?: string;
  readonly disabled?: boolean;
  /** Goes on to the next value. */
  readonly onClick: () => void;
}

/** A choice of two or three words, changed by pressing it. */
export const OptionButton = ({ label, value, ...button }: OptionButtonProps) => (
  <Button size="sm" {...button}>
    <span className="option-label">{label}</span> {value}
  </Button>
);

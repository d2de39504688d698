import { Button } from '#ui/Button';

interface OptionButtonProps {
  readonly label: string;
  readonly value: string;
  /** Explains the value, or why it can't be changed. */
  readonly title?: string;
  readonly disabled?: boolean;
  /** Switches to the next value. */
  readonly onClick: () => void;
}

/** A choice of two or three values, changed by pressing it. */
export const OptionButton = ({ label, value, ...button }: OptionButtonProps) => (
  <Button size="sm" {...button}>
    <span className="option-label">{label}</span> {value}
  </Button>
);

import { X } from 'lucide-react';
import { IconButton } from '#ui/IconButton';
import './pickedChip.css';

interface PickedChipProps {
  readonly text: string;
  /** What the cross does. */
  readonly clearLabel: string;
  readonly onClear: () => void;
}

/** What a view is narrowed to, with a way back to all. */
export function PickedChip({ text, clearLabel, onClear }: PickedChipProps) {
  return (
    <span className="chip on picked-chip" title={text}>
      <span className="ell">{text}</span>
      <IconButton icon={X} label={clearLabel} onClick={onClear} />
    </span>
  );
}

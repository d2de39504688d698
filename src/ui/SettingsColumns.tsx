import type { ReactNode } from 'react';
import './settingsColumns.css';

interface SettingsColumnsProps {
  /** A `SettingsCard` each. */
  readonly left: ReactNode;
  readonly right: ReactNode;
}

/** Cards in two equal columns, the left one read first; in a narrow window they stand below each other. */
export function SettingsColumns({ left, right }: SettingsColumnsProps) {
  return (
    <div className="plate settings-columns">
      <div>{left}</div>
      <div>{right}</div>
    </div>
  );
}

import type { ReactNode } from 'react';
import './settingsColumns.css';

interface SettingsColumnsProps {
  /** `SettingsCard`s. */
  readonly left: ReactNode;
  readonly right: ReactNode;
}

/** Cards in two equal columns, the left one read first. In a narrow window the columns are stacked. */
export function SettingsColumns({ left, right }: SettingsColumnsProps) {
  return (
    <div className="plate settings-columns">
      <div>{left}</div>
      <div>{right}</div>
    </div>
  );
}

import type { ReactNode } from 'react';
import './settingsHead.css';

interface SettingsHeadProps {
  readonly title: string;
  /** Says in a sentence what can be set here. */
  readonly desc: ReactNode;
  /** Figures at the right end, a `Stat` each. */
  readonly end?: ReactNode;
}

/** Title and description at the top of a settings panel. */
export function SettingsHead({ title, desc, end }: SettingsHeadProps) {
  return (
    <header className="settings-head">
      <div>
        <h2>{title}</h2>
        <p className="hint">{desc}</p>
      </div>
      {end && <div className="figures">{end}</div>}
    </header>
  );
}

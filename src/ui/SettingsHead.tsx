import type { ReactNode } from 'react';
import './settingsHead.css';

interface SettingsHeadProps {
  readonly title: string;
  /** What can be set here, in a sentence. */
  readonly desc: ReactNode;
  /** Figures at the right end, a `Stat` each. */
  readonly end?: ReactNode;
}

/** The first lines of a panel of the settings. */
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

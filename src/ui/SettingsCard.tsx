import { type ReactNode, useId } from 'react';

interface SettingsCardProps {
  readonly title: string;
  /** A `Tag` beside the title. */
  readonly badge?: ReactNode;
  /** A few quiet words after that. */
  readonly sub?: ReactNode;
  /** A `SettingsField` each, or anything else. */
  readonly children: ReactNode;
}

/** What belongs together in a panel of the settings. It lies in a `plate`. */
export function SettingsCard({ title, badge, sub, children }: SettingsCardProps) {
  const id = useId();
  return (
    <section aria-labelledby={id}>
      <header className="head">
        <h3 id={id}>{title}</h3>
        {badge}
        {sub && <span className="cnt">{sub}</span>}
      </header>
      {children}
    </section>
  );
}

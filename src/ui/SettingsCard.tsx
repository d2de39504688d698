import { type ReactNode, useId } from 'react';

interface SettingsCardProps {
  readonly title: string;
  /** A `Tag` beside the title. */
  readonly badge?: ReactNode;
  /** A few muted words after the badge. */
  readonly sub?: ReactNode;
  /** `SettingsField`s, or anything else. */
  readonly children: ReactNode;
}

/** Settings that belong together, within a panel. Goes into a `plate`. */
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

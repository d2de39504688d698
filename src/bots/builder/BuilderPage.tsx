import type { ReactNode } from 'react';
import './builderPage.css';

interface BuilderPageProps {
  /**
   * The panels. One with the class `build` has chart and form side by side; within them `part` is a section of the form,
   * `duo` two settings beside each other, and `review` the panels before the end.
   */
  readonly children: ReactNode;
  /** What the bot comes to, in a line or two. */
  readonly summary: ReactNode;
  /** The one primary button. */
  readonly action: ReactNode;
  /** Why it can't be pressed, or what came of it. */
  readonly fault?: ReactNode;
  /** What somebody should know before. On a phone it stands below the head. */
  readonly warnings?: ReactNode;
}

/** The page of a bot's builder. Its button stays at the bottom of the window. */
export function BuilderPage({ children, summary, action, fault, warnings }: BuilderPageProps) {
  return (
    <div className="builder plate">
      {children}
      <footer>
        {warnings}
        <div className="deploy">
          {fault}
          <p>{summary}</p>
          {action}
        </div>
      </footer>
    </div>
  );
}

import type { ReactNode } from 'react';
import { Logo } from '#ui/Logo';
import './linkPage.css';

interface LinkPageProps {
  readonly title?: string;
  readonly children: ReactNode;
}

/** A page that a link in an e-mail or another site's sign-in leads to: one thing in the middle. */
export const LinkPage = ({ title, children }: LinkPageProps) => (
  <main className="link-page">
    <div>
      <Logo size="big" />
    </div>
    {title && <h1>{title}</h1>}
    {children}
  </main>
);

import type { ReactNode } from 'react';
import { Logo } from '#ui/Logo';
import './linkPage.css';

interface LinkPageProps {
  readonly title?: string;
  readonly children: ReactNode;
}

/** Page that a link in an email, or the sign-in of another site, leads to. It has a single purpose. */
export const LinkPage = ({ title, children }: LinkPageProps) => (
  <main className="link-page">
    <div>
      <Logo size="big" />
    </div>
    {title && <h1>{title}</h1>}
    {children}
  </main>
);

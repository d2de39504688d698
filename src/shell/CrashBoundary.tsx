import type { ReactNode } from 'react';
import { ErrorBoundary } from '#ui/ErrorBoundary';
import { CrashCard } from './CrashCard';

const showCrash = (error: unknown) => <CrashCard error={error} />;

/** Shows what went wrong in place of a screen, or an application, that cannot be drawn. Only a reload brings it back. */
export const CrashBoundary = ({ children }: { readonly children: ReactNode }) => (
  <ErrorBoundary instead={showCrash}>{children}</ErrorBoundary>
);

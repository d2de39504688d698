import type { ReactNode } from 'react';
import { ErrorBoundary } from '#ui/ErrorBoundary';
import { CrashCard } from './CrashCard';

const showCrash = (error: unknown) => <CrashCard error={error} />;

/** Shows the error instead of a screen, or an application, that can't be rendered. Only a reload recovers from it. */
export const CrashBoundary = ({ children }: { readonly children: ReactNode }) => (
  <ErrorBoundary instead={showCrash}>{children}</ErrorBoundary>
);

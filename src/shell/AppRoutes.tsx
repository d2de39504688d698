import type { ReactNode } from 'react';
import { usePlace } from '#base/address';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import { queryClient } from '#core/query/queryClient';
import { AuthGuard } from './AuthGuard';
import { CrashBoundary } from './CrashBoundary';
import { Opening } from './Opening';
import { ToastHost } from './overlays/ToastHost';
import { Redirect } from './Redirect';
import { SignInPage } from './signin/SignInPage';
import { useBrowserColor } from './useBrowserColor';

const SignedInApp = lazyScreen(() => {
  // The profile decides whether the first steps come before any screen, so it is fetched together with the code.
  import('#core/data/profile').then(
    ({ profileQuery }) => queryClient.prefetchQuery(profileQuery()),
    () => {},
  );
  return import('./SignedInApp');
}, Opening);
const VerifyEmailPage = lazyScreen(() => import('./links/VerifyEmailPage'));
const ResetPasswordPage = lazyScreen(() => import('./links/ResetPasswordPage'));
const OAuthCompletePage = lazyScreen(() => import('./links/OAuthCompletePage'));

/** Every page, by its path. */
const ROUTES: Readonly<Record<string, ReactNode>> = {
  '/login': <SignInPage />,
  '/register': <SignInPage />,
  '/auth/2fa-challenge': <SignInPage />,
  '/verify-email': <VerifyEmailPage />,
  '/reset-password': <ResetPasswordPage />,
  '/login/oauth/complete': <OAuthCompletePage />,
  '/': (
    <AuthGuard>
      <SignedInApp />
    </AuthGuard>
  ),
  '/settings': (
    <AuthGuard>
      <SignedInApp initialTab="Settings" />
    </AuthGuard>
  ),
};

/** Shows the page of the current path, and toasts above every page. */
export function AppRoutes() {
  const { path } = usePlace();
  useBrowserColor();
  return (
    <CrashBoundary>
      {ROUTES[path] ?? <Redirect to={{ path: '/' }} />}
      <ToastHost />
    </CrashBoundary>
  );
}

import { lazy, StrictMode, Suspense } from 'react';
import { createRoot } from 'react-dom/client';
import { currentPlace } from '#base/address';
import { i18nReady } from '#i18n/catalogue';
import { AppRoutes } from '#shell/AppRoutes';

/** Pages for developers and tests, left out of the production build. */
const Workbench = import.meta.env.MODE === 'workbench' ? lazy(() => import('#workbench/Workbench')) : null;

function mountApp(): void {
  const root = document.getElementById('root');
  if (!root) return;
  const page = Workbench && currentPlace().path.startsWith('/workbench') ? <Workbench /> : <AppRoutes />;
  createRoot(root).render(
    <StrictMode>
      <Suspense>{page}</Suspense>
    </StrictMode>,
  );
}

i18nReady.then(mountApp);

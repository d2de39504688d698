import { lazy, StrictMode, Suspense } from 'react';
import { createRoot } from 'react-dom/client';
import { currentPlace } from '#base/address';
import { registerWorker } from '#base/registerWorker';
import { installAppListeners } from '#core/phone/installAppListeners';
import { installPushListeners } from '#core/phone/installPushListeners';
import { followPushOwner } from '#core/push/followPushOwner';
import { persistCache } from '#core/query/persistedCache';
import { forgetTradesWithSession } from '#core/session/forgetTrades';
import { leaveReplacedSession } from '#core/session/leaveReplacedSession';
import { followSignOut } from '#core/session/signOutAction';
import { startTokenRefresher } from '#core/session/tokenRefresher';
import { currentLanguage, i18nInstance, i18nReady } from '#i18n/catalogue';
import { AppRoutes } from '#shell/AppRoutes';
import { ignoreHeldEnter } from '#ui/ignoreHeldEnter';
import { keepClicksOnControl } from '#ui/keepClicksOnControl';
import { keepFieldInView } from '#ui/keepFieldInView';
import { keepFocusNear } from '#ui/keepFocusNear';
import { selectPressedFigures } from '#ui/selectPressedFigures';
import { ThemeProvider } from '#ui/ThemeProvider';
import '#ui/look.css';

/** Pages for developers and tests, left out of the production build. */
const Workbench = import.meta.env.MODE === 'workbench' ? lazy(() => import('#workbench/Workbench')) : null;

function mountApp(): void {
  const root = document.getElementById('root');
  // A script in `index.html` has told the visitor why the page can't be shown.
  if (!root || root.firstChild) return;
  const page = Workbench && currentPlace().path.startsWith('/workbench') ? <Workbench /> : <AppRoutes />;
  createRoot(root).render(
    <StrictMode>
      <ThemeProvider>
        <Suspense>{page}</Suspense>
      </ThemeProvider>
    </StrictMode>,
  );
}

/** Waits until the page has loaded. Without the worker there are no notifications; everything else works. */
function registerServiceWorker(): void {
  if (!('serviceWorker' in navigator)) return;
  window.addEventListener('load', () => registerWorker().catch(() => {}));
}

function nameLanguage(): void {
  document.documentElement.lang = currentLanguage();
}

// The order matters. Before any request the session is kept alive, and before anything is rendered the stored data of
// another user is gone.
leaveReplacedSession();
startTokenRefresher();
followSignOut();
persistCache();
forgetTradesWithSession();
installAppListeners();
installPushListeners();
followPushOwner();
keepClicksOnControl();
ignoreHeldEnter();
keepFocusNear();
keepFieldInView();
selectPressedFigures();
i18nInstance.on('languageChanged', nameLanguage);
i18nReady.then(mountApp);
registerServiceWorker();

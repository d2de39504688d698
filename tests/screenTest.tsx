import pageConsole from 'node:console';
import { act, type ReactNode } from 'react';
import { afterEach, beforeAll, beforeEach, expect, type MockInstance, vi } from 'vitest';
import { goTo } from '#base/address';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { clearPage, draw } from '#base/draw';
import { pause } from '#base/pause';
import { API_ORIGIN } from '#base/settings';
import { QuestionDialog } from '#blocks/confirm-danger/QuestionDialog';
import { callService } from '#core/api/callService';
import { forgetAnswers, queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { toast, toastStore } from '#core/stores/toastStore';
import { i18nInstance, switchLanguage } from '#i18n/catalogue';
import { testService } from '#service/testService';
import { overlayRoot } from '#ui/overlays/overlayRoot';
import type { Who } from './fixtures';

declare global {
  interface Window {
    readonly happyDOM: {
      readonly settings: { readonly fetch: { disableSameOriginPolicy: boolean } };
      setURL(url: string): void;
    };
  }
}

const restHand = () => pause(1.2 * DOUBLE_CLICK_MS);

/** A busy machine is no fault. Shorter than the limit of a whole test, so that a failure says what was missing. */
const PATIENCE_MS = 25_000;

const CONTROLS = 'button, a, input, textarea, select, [role]';

const textOf = (element: Element | null | undefined) => element?.textContent?.replace(/\s+/g, ' ').trim() ?? '';

/** Name of a control: its label, the text that it refers to, or its own text. */
function nameOf(control: Element): string {
  const label = control.getAttribute('aria-label');
  if (label) return label;
  const refersTo = control.getAttribute('aria-labelledby');
  if (refersTo) return textOf(document.getElementById(refersTo));
  const labels = control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement ? control.labels : null;
  return textOf(labels?.[0]) || textOf(control);
}

/** Finds the last control of that name, because overlays come last in the document. */
function find(name: string): HTMLElement {
  const controls = [...document.querySelectorAll<HTMLElement>(CONTROLS)];
  const found = controls.findLast((control) => nameOf(control) === name);
  if (!found) throw new Error(`There is no “${name}” among: ${controls.map(nameOf).filter(Boolean).join(' | ')}`);
  return found;
}

/**
 * Renders screens in Node against the real local service, for an English user. Use it for what a screen shows, sends
 * and tells; layout, focus, touch, double clicks and sockets need a browser.
 */
export function screenTest(who: Who = 'trader') {
  // The first call to the service needs this already.
  window.happyDOM.settings.fetch.disableSameOriginPolicy = true;
  // Otherwise a press could count as the double click of one in the file before.
  beforeAll(restHand);
  // Each test begins on a new page of the service's origin, because no others can control the service. Registered before
  // `testService()`, whose own `beforeEach` does that.
  beforeEach(() => {
    window.happyDOM.setURL(service.origin());
    goTo('/');
  });
  const service = testService();
  const { fetch } = globalThis;
  let underWay = 0;
  let texts: MockInstance<typeof i18nInstance.t>;

  beforeEach(async () => {
    // happy-dom reports each failed request to Node's own console. Through this one, only failed tests print it.
    vi.spyOn(pageConsole, 'error').mockImplementation((...said) => console.error(...said));
    vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
      underWay += 1;
      try {
        const asked = new Headers(init?.headers);
        // Without this header, happy-dom would keep some answers for good.
        asked.set('Cache-Control', 'no-cache');
        return await fetch(String(url).replace(API_ORIGIN, service.origin()), { ...init, headers: asked });
      } finally {
        underWay -= 1;
      }
    });
    texts = vi.spyOn(i18nInstance, 't');
    await switchLanguage('en');
    document.body.append(overlayRoot());
    const token = await service.tokenOf(`${who}@corvane.test`);
    authStore.getState().setSession(token, await callService('GET /auth/users/me', { token }));
  });

  /** Waits for all requests: an answer after the end of the test would find neither page nor service. */
  const allAnswered = () => vi.waitFor(() => expect(underWay).toBe(0), { timeout: PATIENCE_MS });

  afterEach(async () => {
    await allAnswered();
    vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
    await clearPage();
    await act(async () => {
      authStore.getState().clear();
      toast.clear();
      forgetAnswers();
    });
    // Queries that need no user have been refetched.
    await allAnswered();
    queryClient.clear();
    localStorage.clear();
    sessionStorage.clear();
    vi.unstubAllGlobals();
    // Without a text i18next returns the key. `translateCode` has a text for that case.
    const forgotten = texts.mock.calls.filter(
      ([key, options], call) =>
        texts.mock.results[call]?.value === key && !Object.hasOwn(Object(options), 'defaultValue'),
    );
    expect(forgotten, 'texts that are missing').toEqual([]);
  });

  /** Waits until `look` no longer throws. */
  const see = <Seen,>(look: () => Seen | Promise<Seen>) => vi.waitFor(look, { timeout: PATIENCE_MS, interval: 10 });

  return {
    control: service.control,
    see,
    /** Calls the service as the signed-in user: `call('POST /zones', zone)`. */
    async call(key: string, body?: object) {
      const answer = await service.call(key, { token: authStore.getState().accessToken ?? '', body });
      expect(answer.status, JSON.stringify(answer.body)).toBeLessThan(300);
      return answer.body;
    },
    /** Holds back the answers from addresses with this text, until the returned function is called. */
    holdBack(address: string): () => void {
      const { fetch } = globalThis;
      let letGo = () => {};
      const isLetGo = new Promise<void>((resolve) => {
        letGo = resolve;
      });
      vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
        const answer = await fetch(url, init);
        if (url.includes(address)) await isLetGo;
        return answer;
      });
      return letGo;
    },
    /** Renders a screen, with the dialog for its questions. */
    async show(screen: ReactNode): Promise<void> {
      await draw(
        <>
          {screen}
          <QuestionDialog />
        </>,
      );
      // From here on answers arrive at any time, outside of `act`.
      vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
    },
    /**
     * Presses a control by its name, once it is there and enabled. Before the same press again, a test has to call
     * `restHand`, or it counts as a double click.
     */
    async press(name: string): Promise<void> {
      const control = await see(() => {
        const found = find(name);
        expect(found.matches(':disabled, [aria-disabled="true"]'), `“${name}” is off`).toBe(false);
        return found;
      });
      control.click();
    },
    restHand,
    /** Replaces the text of a field. */
    async type(name: string, typed: string): Promise<void> {
      const field = await see(() => find(name));
      const { set } = Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value') ?? {};
      field.focus();
      set?.call(field, typed);
      field.dispatchEvent(new Event('input', { bubbles: true }));
    },
    /** Text of a field. */
    value(name: string): string {
      const field = find(name);
      return field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement ? field.value : textOf(field);
    },
    /** All text on the page. */
    text: () => textOf(document.body),
    /** Messages of the toasts, oldest first. */
    told: () => toastStore.getState().toasts.map(({ message }) => message),
  };
}

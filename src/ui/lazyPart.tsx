import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

/** `load` loads the code before the first render. */
type LazyPart<Props> = ComponentType<Props> & { readonly load: () => Promise<unknown> };

/**
 * A component whose code is loaded when it is first rendered. React's own `lazy` would delay it by a third of a second
 * whenever the placeholder has been shown, however fast the code loads.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<{ readonly default: ComponentType<Props> }>,
  Placeholder: ComponentType<Props>,
  Unavailable: () => ReactNode,
): LazyPart<Props> {
  let Loaded: ComponentType<Props> | null = null;

  async function loadPart(): Promise<ComponentType<Props>> {
    // Each `import()` checks the list of files that the code needs, even if all of them are loaded.
    if (Loaded) return Loaded;
    try {
      Loaded = (await load()).default;
      return Loaded;
    } catch (error) {
      console.error('[lazyPart] code did not load:', error);
      return Unavailable;
    }
  }

  function Part(props: Props) {
    const [Drawn, setDrawn] = useState(() => Loaded);
    useEffect(() => {
      if (Drawn && Drawn !== Unavailable) return;
      let isOpen = true;
      const bring = () => loadPart().then((part) => isOpen && setDrawn(() => part));
      if (!Drawn) bring();
      // Retries by itself when the connection is back. Some browsers remember that an `import()` has failed; there, only
      // the reload that `Unavailable` offers helps.
      window.addEventListener('online', bring);
      return () => {
        isOpen = false;
        window.removeEventListener('online', bring);
      };
    }, [Drawn]);
    return Drawn ? <Drawn {...props} /> : <Placeholder {...props} />;
  }
  return Object.assign(Part, { load: loadPart });
}

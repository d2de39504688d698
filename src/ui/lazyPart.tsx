import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

/** `load` brings its code before it is drawn. */
type LazyPart<Props> = ComponentType<Props> & { readonly load: () => Promise<unknown> };

/**
 * A component whose code is loaded when it is first drawn. React's own `lazy` would hold it back for a third of a second
 * whenever its placeholder has been shown, however fast the code comes.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<{ readonly default: ComponentType<Props> }>,
  Placeholder: ComponentType<Props>,
  Unavailable: () => ReactNode,
): LazyPart<Props> {
  let Loaded: ComponentType<Props> | null = null;

  async function loadPart(): Promise<ComponentType<Props>> {
    // Each import goes through the list of files that the code needs, also when all of them are there.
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
      // Whoever was without a connection need not press anything.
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

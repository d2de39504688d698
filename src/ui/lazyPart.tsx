import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

/**
 * A component whose code is loaded when it is first drawn. React's own `lazy` would hold it back for a third of a second
 * whenever its placeholder has been shown, however fast the code comes.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<{ readonly default: ComponentType<Props> }>,
  Placeholder: ComponentType<Props>,
  Unavailable: () => ReactNode,
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | null = null;

  async function loadPart(): Promise<ComponentType<Props>> {
    try {
      Loaded = (await load()).default;
      return Loaded;
    } catch (error) {
      console.error('[lazyPart] code did not load:', error);
      return Unavailable;
    }
  }

  return function LazyPart(props: Props) {
    const [Part, setPart] = useState(() => Loaded);
    useEffect(() => {
      let isOpen = true;
      if (!Loaded) loadPart().then((part) => isOpen && setPart(() => part));
      return () => {
        isOpen = false;
      };
    }, []);
    return Part ? <Part {...props} /> : <Placeholder {...props} />;
  };
}

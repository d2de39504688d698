import { type ComponentType, useEffect, useState } from 'react';
import { ScreenLoading } from './ScreenLoading';
import { ScreenUnavailable } from './ScreenUnavailable';

/**
 * A screen whose code is loaded when it is first opened. React's own `lazy` would hold the screen back for a third of a
 * second whenever its placeholder has been shown, however fast the code comes.
 */
export function lazyScreen<Props extends object>(
  load: () => Promise<{ readonly default: ComponentType<Props> }>,
  Placeholder: ComponentType = ScreenLoading,
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | null = null;

  async function loadScreen(): Promise<ComponentType<Props>> {
    try {
      Loaded = (await load()).default;
      return Loaded;
    } catch (error) {
      console.error('[lazyScreen] the code of a screen did not load:', error);
      return ScreenUnavailable;
    }
  }

  return function LazyScreen(props: Props) {
    const [Screen, setScreen] = useState(() => Loaded);
    useEffect(() => {
      let isOpen = true;
      if (!Loaded) loadScreen().then((screen) => isOpen && setScreen(() => screen));
      return () => {
        isOpen = false;
      };
    }, []);
    return Screen ? <Screen {...props} /> : <Placeholder />;
  };
}

import { goTo } from '#base/address';

/** The panel without a name in the address. */
export const FIRST_PANEL = 'profile';

export function openPanel(id: string): void {
  goTo({ change: { panel: id === FIRST_PANEL ? null : id } });
  window.scrollTo(0, 0);
}

/*
 * Finds the drawing selected last, by looking up its id in the current list, so the component sees
 * its latest version.
 */
import { useStore } from 'zustand';
import type { Drawing } from '#engines/drawings/Drawing';
import type { DrawingDesk } from './createDrawingDesk';
import { useDrawings } from './useDrawings';

/** The drawing that actions apply to. */
export function useSelectedDrawing(desk: DrawingDesk): Drawing | undefined {
  // With nothing selected this is undefined, as is the result. The same goes for an id that is no
  // longer in the list.
  const wanted = useStore(desk, ({ selected }) => selected.at(-1));
  return useDrawings(desk).find(({ id }) => id === wanted);
}

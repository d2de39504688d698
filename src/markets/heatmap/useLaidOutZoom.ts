import { useEffect, useState } from 'react';

const REST_MS = 120;

/**
 * The zoom that the tiles are laid out for. While it changes the browser only scales what it has painted, and what is
 * sharp again is drawn when it rests.
 */
export function useLaidOutZoom(zoom: number): number {
  const [laidOut, setLaidOut] = useState(zoom);
  // From farther away more and more of the large map would have to be painted.
  if (zoom < laidOut / 2) setLaidOut(zoom);
  useEffect(() => {
    const resting = setTimeout(() => setLaidOut(zoom), REST_MS);
    return () => clearTimeout(resting);
  }, [zoom]);
  return laidOut;
}

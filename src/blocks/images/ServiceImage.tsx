import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { getPicture } from '#core/http/getPicture';
import { authStore } from '#core/session/authStore';
import './serviceImage.css';

interface ServiceImageProps {
  /** Path on the service: "/api/v1/journal/attachments/7". */
  readonly path: string;
  readonly alt: string;
  readonly title?: string;
}

interface Loaded {
  readonly path: string;
  /** Null if it could not be loaded. */
  readonly url: string | null;
}

/** An image that only its owner may see, and that is therefore fetched with the user's token. */
export function ServiceImage({ path, alt, title = alt }: ServiceImageProps) {
  const isSignedIn = useStore(authStore, ({ accessToken }) => accessToken !== null);
  const [loaded, setLoaded] = useState<Loaded | null>(null);

  useEffect(() => {
    if (!isSignedIn) return;
    const request = new AbortController();
    let url: string | null = null;
    getPicture(path, authStore.getState().accessToken, request.signal).then(
      (image) => {
        if (request.signal.aborted) return;
        url = URL.createObjectURL(image);
        setLoaded({ path, url });
      },
      () => request.signal.aborted || setLoaded({ path, url: null }),
    );
    return () => {
      request.abort();
      if (url) URL.revokeObjectURL(url);
      setLoaded(null);
    };
  }, [path, isSignedIn]);

  const look = { className: 'service-image', title };
  if (loaded?.path === path && loaded.url) {
    // The received image may be damaged.
    return <img {...look} src={loaded.url} alt={alt} onError={() => setLoaded({ path, url: null })} />;
  }
  return (
    <span {...look} role="img" aria-label={alt}>
      {loaded ? '⚠' : '…'}
    </span>
  );
}

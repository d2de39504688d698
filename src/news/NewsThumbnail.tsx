import { useState } from 'react';
import './newsThumbnail.css';

interface NewsThumbnailProps {
  readonly image: string | null | undefined;
  /** Shown in place of a missing picture. */
  readonly source: string | null | undefined;
}

/** Picture of an article. Its host does not learn which page it is shown on. */
export function NewsThumbnail({ image, source }: NewsThumbnailProps) {
  const [missing, setMissing] = useState<string | null>(null);
  if (!image || image === missing) {
    return <div className="news-card-thumb news-card-thumb-empty">{source?.toUpperCase()}</div>;
  }
  return (
    <img
      className="news-card-thumb"
      src={image}
      alt=""
      loading="lazy"
      referrerPolicy="no-referrer"
      onError={() => setMissing(image)}
    />
  );
}

import { useState } from 'react';
import './newsThumbnail.css';

interface NewsThumbnailProps {
  readonly image: string | null | undefined;
  /** Its name stands where there is no picture. */
  readonly source: string | null | undefined;
}

/** The picture of an article. Whoever serves it does not learn where its readers come from. */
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

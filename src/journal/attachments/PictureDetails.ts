import type { CaptureMoment } from '#records/journal';

/** Sent with a new picture. */
export interface PictureDetails {
  readonly caption?: string;
  readonly capture_moment?: CaptureMoment;
}

/** Change of a stored picture. */
export interface PictureChange {
  readonly caption: string | null;
  readonly capture_moment?: CaptureMoment | null;
}

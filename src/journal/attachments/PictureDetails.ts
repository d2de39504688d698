import type { CaptureMoment } from '#records/journal';

/** What is sent with a picture. */
export interface PictureDetails {
  readonly caption?: string;
  readonly capture_moment?: CaptureMoment;
}

/** What is changed of one. */
export interface PictureChange {
  readonly caption: string | null;
  readonly capture_moment?: CaptureMoment | null;
}

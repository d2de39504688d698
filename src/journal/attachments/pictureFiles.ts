/** What the service stores as a picture. */
const TYPES = ['image/png', 'image/jpeg', 'image/webp'] as const;

/** For the device's own picker. */
export const PICTURE_TYPES = TYPES.join(',');

const MOST_MB = 2;

/** What the user is told of a file that can't be taken; null for one that can. */
export function pictureFault({ type, size }: File): { readonly key: string; readonly mb?: string } | null {
  if (!TYPES.some((each) => each === type)) return { key: 'attachGallery.validateType' };
  if (size > MOST_MB * 1024 ** 2) return { key: 'attachGallery.validateSize', mb: `${MOST_MB}` };
  return null;
}

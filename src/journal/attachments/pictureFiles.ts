/** Image types that the service accepts. */
const TYPES = ['image/png', 'image/jpeg', 'image/webp'] as const;

/** Value for the `accept` attribute of a file input. */
export const PICTURE_TYPES = TYPES.join(',');

const MOST_MB = 2;

/** Key of the text that says why a file is refused; null for a valid file. */
export function pictureFault({ type, size }: File): { readonly key: string; readonly mb?: string } | null {
  if (!TYPES.some((each) => each === type)) return { key: 'attachGallery.validateType' };
  if (size > MOST_MB * 1024 ** 2) return { key: 'attachGallery.validateSize', mb: `${MOST_MB}` };
  return null;
}

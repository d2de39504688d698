import type { DcaBot } from '#engines/bots/DcaBot';

export function DcaEditView(_: { readonly bot: DcaBot; readonly onClose: () => void }) {
  return null;
}

/*
 * Renders Base UI's menu separator with the class that styles it.
 */
import { Menu as Base } from '@base-ui/react/menu';

export function MenuSeparator() {
  return <Base.Separator className="separator" />;
}

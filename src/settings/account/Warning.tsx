import { TriangleAlert } from 'lucide-react';
import { Icon } from '#ui/Icon';

/** A text that starts with a warning sign. The sign is shown as an icon, and stays in the text for screen readers. */
export function Warning({ text }: { readonly text: string }) {
  const [sign = ''] = /^⚠\uFE0F? /.exec(text) ?? [];
  return (
    <p className="warning sm wn">
      <Icon of={TriangleAlert} size="s" />
      <span>
        <span className="vh">{sign}</span>
        {text.slice(sign.length)}
      </span>
    </p>
  );
}

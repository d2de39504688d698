import { TriangleAlert } from 'lucide-react';
import { Icon } from '#ui/Icon';

/** A text that begins with a warning sign. That stays in the text, and is seen as an icon. */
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

import type { ComponentProps } from 'react';
import { Segmented } from '#ui/Segmented';

type SignalChoiceProps<Value extends string> = ComponentProps<typeof Segmented<Value>> & { readonly caption: string };

/** A choice in the menu, with a caption above. */
export function SignalChoice<Value extends string>({ caption, ...choice }: SignalChoiceProps<Value>) {
  return (
    <div className="signal-choice">
      <span>{caption}</span>
      <Segmented {...choice} />
    </div>
  );
}

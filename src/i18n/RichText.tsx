import { Fragment, type ReactNode } from 'react';
import { fillIn, type TextValues, translate } from './catalogue';
import { useLanguage } from './useTranslate';

interface RichTextProps {
  readonly text: string;
  /** Renders each tag of the text: `{ b: (run) => <strong>{run}</strong> }`. */
  readonly tags: Readonly<Record<string, (run: ReactNode) => ReactNode>>;
  readonly values?: TextValues;
}

const TAGGED_RUN = /<(\w+)>(.*?)<\/\1>/g;

/** A text with inline tags. Tags are found before the values are filled in, so a value can never create an element. */
export function RichText({ text, tags, values = {} }: RichTextProps) {
  useLanguage();
  const template = translate(text, values.count === undefined ? undefined : { count: values.count });
  const fill = (run: string) => fillIn(run, values);

  const parts: ReactNode[] = [];
  let end = 0;
  for (const match of template.matchAll(TAGGED_RUN)) {
    const [whole, tag = '', run = ''] = match;
    parts.push(fill(template.slice(end, match.index)), tags[tag]?.(fill(run)) ?? fill(run));
    end = match.index + whole.length;
  }
  parts.push(fill(template.slice(end)));
  // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text never change places
  return parts.map((part, index) => <Fragment key={index}>{part}</Fragment>);
}

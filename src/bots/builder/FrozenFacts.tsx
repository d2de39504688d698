import { Lock } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import './frozenFacts.css';

interface FrozenFactsProps {
  readonly facts: readonly (readonly [label: string, value: string])[];
  /** Key of the tooltip's text, which takes the fact's `label`. */
  readonly title: string;
}

/** Settings that can't be changed once the bot exists. */
export function FrozenFacts({ facts, title }: FrozenFactsProps) {
  const t = useTranslate();
  return (
    <ul className="frozen-facts some">
      {facts.map(([label, value]) => (
        <li key={label} title={t(title, { label })}>
          {label}: <b>{value}</b>
          <span className="vh"> 🔒</span>
          <Icon of={Lock} size="s" />
        </li>
      ))}
    </ul>
  );
}

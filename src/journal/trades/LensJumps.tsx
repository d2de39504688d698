/*
 * Turns the playbook and the tags of a trade into lenses and draws one button for each, which
 * hands its lens to the caller. The icon of a tag is coloured by a hue computed from its text.
 */
import { Crosshair } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalTrade } from '#records/journal';
import { Icon } from '#ui/Icon';

interface LensJumpsProps {
  readonly trade: JournalTrade;
  readonly onSetLens: (lens: JournalLens) => void;
}

/**
 * The playbook comes first and needs both an id and a name. A tag has no id of its own, so its
 * text serves as id and label.
 */
function lensesOf({ playbook_id: id, playbook_name: name, custom_tags: tags }: JournalTrade): readonly JournalLens[] {
  return [
    ...(id && name ? [{ kind: 'playbook', id, label: name } as const] : []),
    ...(tags ?? []).map((tag) => ({ kind: 'tag', id: tag, label: tag }) as const),
  ];
}

/** Hue of a tag in degrees, the same wherever the tag appears. */
function tagHue(name: string): number {
  // The remainder is taken at each step, which keeps the number small for long names. For "ab" the
  // hue goes from 0 to 97, then to (97 * 31 + 98) % 360 = 225.
  let hue = 0;
  for (let index = 0; index < name.length; index += 1) hue = (hue * 31 + name.charCodeAt(index)) % 360;
  return hue;
}

/** Buttons that limit the whole view to the trade's playbook or to one of its tags. */
export function LensJumps({ trade, onSetLens }: LensJumpsProps) {
  const t = useTranslate();
  const lenses = lensesOf(trade);
  if (lenses.length === 0) return null;
  return (
    <div className="lens-jumps fades">
      <span className="lab">{t('journal.lensjump.label')}</span>
      {lenses.map((lens) => (
        <button
          key={`${lens.kind} ${lens.id}`}
          type="button"
          className="chip"
          title={t('journal.lensjump.tip', { name: lens.label })}
          onClick={() => onSetLens(lens)}
        >
          <span
            className="aim"
            style={lens.kind === 'tag' ? { color: `oklch(0.65 0.13 ${tagHue(lens.id)})` } : undefined}
          >
            <Icon of={Crosshair} size="s" />
          </span>
          {lens.label}
        </button>
      ))}
    </div>
  );
}

import { ChevronDown } from 'lucide-react';
import type { ReactNode } from 'react';
import { Icon, type Drawing as IconDrawing } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { Menu } from '#ui/overlays/Menu';

interface BarGroupProps {
  readonly name: string;
  readonly icon: IconDrawing;
  readonly label: string;
  readonly tooltip?: string;
  readonly isActive: boolean;
  readonly onClick: () => void;
  /** The other choices of the group. */
  readonly menu?: {
    readonly label: string;
    readonly title: string;
    readonly side: 'bottom' | 'right';
    readonly items: ReactNode;
  };
}

/** A button for the current choice, and a narrow one that opens the others. */
export function BarGroup({ name, icon, label, tooltip, isActive, onClick, menu }: BarGroupProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div role="group" aria-label={name} className="bar-group">
      <IconButton
        icon={icon}
        label={label}
        tooltip={tooltip}
        pressed={isActive}
        // The second click of a double click would put the tool away again.
        onClick={({ detail }) => detail < 2 && onClick()}
      />
      {menu && (
        <Menu
          side={menu.side}
          trigger={
            <button type="button" className="caret" aria-label={menu.label} title={menu.title}>
              <Icon of={ChevronDown} />
            </button>
          }
        >
          {menu.items}
        </Menu>
      )}
    </div>
  );
}

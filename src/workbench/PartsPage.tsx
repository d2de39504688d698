import { switchLanguage } from '#i18n/catalogue';
import { useLanguage } from '#i18n/useTranslate';
import { Logo } from '#ui/Logo';
import { Segmented } from '#ui/Segmented';
import { ThemeToggle } from '#ui/ThemeToggle';
import './parts/parts.css';
import { Buttons } from './parts/Buttons';
import { Choices } from './parts/Choices';
import { Colours } from './parts/Colours';
import { Danger } from './parts/Danger';
import { Fields } from './parts/Fields';
import { Figures } from './parts/Figures';
import { Floating } from './parts/Floating';
import { Identities } from './parts/Identities';
import { Marks } from './parts/Marks';
import { Scales } from './parts/Scales';
import { Segments } from './parts/Segments';
import { States } from './parts/States';
import { Tables } from './parts/Tables';
import { Type } from './parts/Type';

/** Every part of the look in all its states. */
export default function PartsPage() {
  return (
    <>
      <header className="parts-bar">
        <Logo />
        <h1>Parts</h1>
        <LanguageChoice />
        <ThemeToggle />
      </header>
      <main className="plate parts">
        <Colours />
        <Type />
        <Buttons />
        <Choices />
        <Fields />
        <Segments />
        <Scales />
        <Marks />
        <Identities />
        <Figures />
        <Tables />
        <States />
        <Floating />
        <Danger />
      </main>
    </>
  );
}

function LanguageChoice() {
  return (
    <Segmented
      label="Language"
      segments={[
        { value: 'id', label: 'ID' },
        { value: 'en', label: 'EN' },
      ]}
      value={useLanguage()}
      onChange={switchLanguage}
    />
  );
}

/*
 * Shows a menu of component sections, and then the chosen section with a way back to the menu. One
 * table drives both views: its keys are the ids that an address can name, its order is the order
 * of the menu, and its entries give the title and the component to mount. A single state value
 * holds the open id, where undefined means the menu.
 */
import { useState, type ComponentType } from 'react';
import { View } from 'react-native';

import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ActionButtonGroup } from '#/components/buttons/ActionButtonGroup/ActionButtonGroup';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { showcaseSection } from '#/platform/showcase';

import { BlocksSection } from './sections/BlocksSection';
import { ButtonsSection } from './sections/ButtonsSection';
import { ChartsSection } from './sections/ChartsSection';
import { ChoicesSection } from './sections/ChoicesSection';
import { FormSection } from './sections/FormSection';
import { IconsSection } from './sections/IconsSection';
import { InputsSection } from './sections/InputsSection';
import { ListsSection } from './sections/ListsSection';
import { NumbersSection } from './sections/NumbersSection';
import { OrderSection } from './sections/OrderSection';
import { PagesSection } from './sections/PagesSection';
import { PlatformSection } from './sections/PlatformSection';
import { ShellSection } from './sections/ShellSection';
import { SliderSection } from './sections/SliderSection';
import { SlidesSection } from './sections/SlidesSection';
import { SuggestionsSection } from './sections/SuggestionsSection';
import { TextSection } from './sections/TextSection';
import { WidgetsSection } from './sections/WidgetsSection';
import { WindowsSection } from './sections/WindowsSection';
import { styleBuilder } from './styles';

/**
 * `Section` is rendered without props, so a section has to bring its own data and state.
 */
type SectionEntry = {
  title: string;
  Section: ComponentType;
  /** The section scrolls by itself, and fills the page. */
  withoutScroll?: boolean;
};

/**
 * `satisfies` checks the entries but keeps their exact keys, from which the ids are derived.
 * Annotated as a Record instead, the table would accept any string as an id. A new section needs
 * nothing but an entry here.
 */
const SECTIONS = {
  text: { title: 'Тексты и ссылки', Section: TextSection },
  buttons: { title: 'Кнопки и загрузка', Section: ButtonsSection },
  icons: { title: 'Значки', Section: IconsSection },
  blocks: { title: 'Блоки, строки, сообщения', Section: BlocksSection },
  widgets: { title: 'Карточки, таблицы, показатели', Section: WidgetsSection },
  charts: { title: 'Графики', Section: ChartsSection },
  lists: { title: 'Списки займов', Section: ListsSection, withoutScroll: true },
  windows: { title: 'Окна и подсказки', Section: WindowsSection },
  pages: { title: 'Страницы и вкладки', Section: PagesSection },
  inputs: { title: 'Поля ввода', Section: InputsSection },
  numbers: { title: 'Числа и шаги', Section: NumbersSection },
  choices: { title: 'Флажки, списки, даты', Section: ChoicesSection },
  slider: { title: 'Ползунок', Section: SliderSection },
  slides: { title: 'Показ слайдов', Section: SlidesSection },
  suggestions: { title: 'Поле с подсказками', Section: SuggestionsSection },
  order: { title: 'Форма со всеми полями', Section: OrderSection },
  form: { title: 'Экран с формой', Section: FormSection },
  shell: { title: 'Сеть и версия', Section: ShellSection },
  platform: { title: 'Возможности телефона', Section: PlatformSection },
} satisfies Record<string, SectionEntry>;

/**
 * Object.entries gives the keys back as plain strings, hence the cast to this type in the menu.
 */
type SectionId = keyof typeof SECTIONS;

/**
 * Narrows an id that comes from outside. Null is ruled out first, since TypeScript does not accept
 * it on the left of `in`.
 */
const isSection = (id: string | null): id is SectionId => id !== null && id in SECTIONS;

/** Every component, for developers to look at and try. Opens a menu, or the section that the page's address names. */
export function Showcase() {
  const styles = styleBuilder.use();
  const named = showcaseSection();
  // The address counts only for the first render; after that the menu and the back button decide.
  // A missing or unknown id gives undefined, and so the menu.
  const [opened, open] = useState(isSection(named) ? named : undefined);

  // The menu takes the place of the section, so going back unmounts the section and its state
  // starts afresh the next time.
  if (!opened) {
    return (
      <BlankPage white header={<PageHeader title="Компоненты" />}>
        <View style={styles.section}>
          <ActionButtonGroup>
            {Object.entries(SECTIONS).map(([id, { title }], index, { length }) => (
              <ActionButton
                key={id}
                text={title}
                onClick={() => open(id as SectionId)}
                last={index === length - 1}
              />
            ))}
          </ActionButtonGroup>
        </View>
      </BlankPage>
    );
  }
  // The annotation is needed: by its exact type, an entry without `withoutScroll` has no such
  // property to take out. A section that scrolls by itself is also left without the wrapping View,
  // so that it gets the page's whole area.
  const { title, Section, withoutScroll }: SectionEntry = SECTIONS[opened];
  return (
    <BlankPage
      white
      withoutScroll={withoutScroll}
      header={<PageHeader title={title} allowBackNavigation onBackClick={() => open(undefined)} />}
    >
      {withoutScroll ? (
        <Section />
      ) : (
        <View style={styles.section}>
          <Section />
        </View>
      )}
    </BlankPage>
  );
}

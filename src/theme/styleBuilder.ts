import { useContext } from 'react';
import { StyleSheet, type ImageStyle, type TextStyle } from 'react-native';

import { log } from '#/log';

import { IS_EXTRA_SMALL_SCREEN, IS_SMALL_SCREEN } from './screen';
import { ThemeContext } from './ThemeContext';
import { isThemedValue, type ThemedStyleValue, type ThemeName } from './themedValue';

type Style = TextStyle & Omit<ImageStyle, keyof TextStyle>;

type OverrideKey = `@${string}(${string})`;

type StyleClass = { [Key in keyof Style]: Style[Key] | ThemedStyleValue<Style[Key]> } & {
  [Key in OverrideKey]: Style;
};

type Description = Record<string, StyleClass>;

type NoOthers<Given, Known> = { [Key in Exclude<keyof Given, keyof Known>]: never };

/** Makes a misspelt style property a type error. Type inference alone would accept it as a further property. */
type WellSpelt<Classes> = {
  [Name in keyof Classes]: NoOthers<Classes[Name], StyleClass> & {
    [Key in keyof Classes[Name] & OverrideKey]: NoOthers<Classes[Name][Key], Style>;
  };
};

type Resolved<Value> = Value extends ThemedStyleValue<infer Member> ? Member : Value;

type Sheet<Classes> = {
  [Name in keyof Classes]: {
    [Key in Exclude<keyof Classes[Name], OverrideKey>]: Resolved<Classes[Name][Key]>;
  };
};

type BuildContext = {
  theme: ThemeName;
  screen: 'normal' | 'small' | 'extra-small';
  orientation: 'portrait';
};

function getScreenType(): BuildContext['screen'] {
  if (IS_EXTRA_SMALL_SCREEN) {
    return 'extra-small';
  }
  return IS_SMALL_SCREEN ? 'small' : 'normal';
}

function parseMediaQuery(key: string) {
  const [, name, query] = /^@([^(]+)\(([^)]*)\)$/.exec(key) ?? [];
  if (name === undefined) {
    log.warning(`Wrong media query definition: ${key}`);
    return undefined;
  }
  return { name, query };
}

function buildStyleSheetForQueries<Classes extends Description>(
  description: Classes,
  context: BuildContext,
) {
  const theme = context.theme === 'dark' ? 'dark' : 'light';
  const finished: Record<string, Record<string, unknown>> = {};
  for (const [name, styleClass] of Object.entries(description)) {
    const style: Record<string, unknown> = {};
    const overrides: [string, object][] = [];
    for (const [key, value] of Object.entries(styleClass)) {
      if (key.startsWith('@')) {
        overrides.push([key, value as object]);
      } else {
        style[key] = isThemedValue(value) ? value.get(theme) : value;
      }
    }
    for (const [key, block] of overrides) {
      const query = parseMediaQuery(key);
      if (query && context[query.name as keyof BuildContext] === query.query) {
        merge(style, block);
      }
    }
    finished[name] = style;
  }
  return StyleSheet.create(finished) as Sheet<Classes>;
}

/** Merges a block into a style. A property that is `undefined` in the block is removed from the style. */
function merge(style: Record<string, unknown>, block: object) {
  for (const [key, value] of Object.entries(block)) {
    if (value === undefined) {
      delete style[key];
    } else {
      style[key] = value;
    }
  }
}

/**
 * Makes a component's style sheets for both themes. A class may hold themed values, and blocks such as "@theme(dark)",
 * which override its other properties. A sheet is built when it is first needed, because many components are loaded
 * before anybody sees them, and most investors never change the theme.
 */
export function createStyleBuilder<Classes extends Description>(
  description: Classes & WellSpelt<Classes>,
) {
  const sheets: { [Theme in 'light' | 'dark']?: Sheet<Classes> } = {};
  const sheetOf = (theme: 'light' | 'dark') =>
    (sheets[theme] ??= buildStyleSheetForQueries<Classes>(description, {
      theme,
      screen: getScreenType(),
      orientation: 'portrait',
    }));
  return {
    get light() {
      return sheetOf('light');
    },
    get dark() {
      return sheetOf('dark');
    },
    /** A hook that returns the style sheet for the current theme. */
    use: () => sheetOf(useContext(ThemeContext).theme === 'dark' ? 'dark' : 'light'),
  };
}

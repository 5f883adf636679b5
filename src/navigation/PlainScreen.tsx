import type { ComponentType } from 'react';
import { View } from 'react-native';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { common } from '#/theme';

import { TITLES } from './plain/titles';
import { TAB_ROUTES, type RouteName } from './routes';
import type { ScreenProps } from './screen';

/** Content that is needed already, although the real screens of these routes aren't built yet. */
const CONTENT: Partial<Record<RouteName, ComponentType>> = {};

/** A screen with little more than its title and the way back, for routes whose screen isn't built yet. */
export function PlainScreen({ route: { name } }: ScreenProps) {
  const Content = CONTENT[name];
  return (
    <BlankPage
      header={
        <PageHeader
          title={TITLES[name] ?? name}
          allowBackNavigation={!Object.hasOwn(TAB_ROUTES, name)}
        />
      }
    >
      <View style={[common.h_ph_20, common.h_mt_20]}>{Content && <Content />}</View>
    </BlankPage>
  );
}

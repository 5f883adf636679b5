import type { ReactNode } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { Text } from '#/components/text/Text/Text';
import { autoInvestSettingsHandler, isAutoinvestEnabled } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { styleBuilder } from './styles';

const options = {
  selectors: { enabled: isAutoinvestEnabled },
  fetch: { settings: autoInvestSettingsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { children: ReactNode };

function AutoInvest({ enabled, load, children }: Props) {
  const styles = styleBuilder.use();
  if (load.state === 'new' || load.state === 'loading') {
    return <ContentLoader />;
  }
  const state = enabled ? (
    <Text style={[styles.state, styles.state__active]}>Активно</Text>
  ) : (
    <Text style={styles.state}>Неактивно</Text>
  );
  return (
    <Block
      noDelimiter
      title="Автоинвестирование"
      // The explanations are also of use while nobody can say whether autoinvest is on.
      action={load.state === 'loaded' && state}
    >
      {children}
      <ButtonsList vertical wide>
        <Button text="Настроить" to="autoinvest" />
      </ButtonsList>
    </Block>
  );
}

/** Explains autoinvest, and says whether it is on. */
export const AutoInvestBlock = connectFunctionalComponent(AutoInvest, options);

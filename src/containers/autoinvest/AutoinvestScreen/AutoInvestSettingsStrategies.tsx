import { useState } from 'react';
import { View } from 'react-native';

import { Block } from '#/components/blocks/Block/Block';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { Button } from '#/components/buttons/Button/Button';
import { Switch } from '#/components/choices/Switch/Switch';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { infoHandler } from '#/state/account';
import {
  autoInvestHandler,
  autoInvestSettingsHandler,
  autoInvestStrategiesInfoHandler,
  isAutoinvestEnabled,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { common } from '#/theme';

import { AutoInvestDisableConfirmationModal } from './AutoInvestDisableConfirmationModal';
import { StrategiesStep, SwitchStep } from './steps';
import { strategyStyleBuilder } from './styles';

// The tab around the block loads these data. The block isn't bound to the form of the settings: a switch must work
// whatever is wrong with their values.
const options = {
  selectors: {
    settings: autoInvestSettingsHandler.selector,
    isEnabled: isAutoinvestEnabled,
    strategies: autoInvestStrategiesInfoHandler.selector,
    accountInfo: infoHandler.selector,
    isFormBusy: autoInvestHandler.formBusy,
    isReloading: (state: StoreState) => autoInvestSettingsHandler.isFetching(state) === true,
  },
  dispatch: { submit: autoInvestHandler.submit },
} satisfies ConnectOptions;

/**
 * Sends a press of the switch. The switch is busy until the settings have been loaded again, because only they say whether
 * autoinvest is on: the answer to the press may have been lost.
 */
function useToggle({ isFormBusy, isReloading, submit }: BoundProps<typeof options>) {
  const [isPressed, setPressed] = useState(false);
  if (isPressed && !isFormBusy && !isReloading) {
    setPressed(false);
  }
  const toggle = (action: 'enable' | 'disable') => {
    submit({ action });
    setPressed(true);
  };
  return { isBusy: isFormBusy || isPressed, toggle };
}

function SettingsStrategies(props: BoundProps<typeof options>) {
  const { settings, isEnabled, strategies, accountInfo, isFormBusy } = props;
  const styles = strategyStyleBuilder.use();
  const [isAsked, setAsked] = useState(false);
  const { isBusy, toggle } = useToggle(props);
  const active = settings?.strategy;
  const title = strategies?.find(({ strategy }) => strategy === active)?.title;
  const button = {
    to: 'autoinvest-strategies',
    disabled: isFormBusy || isEnabled !== true,
  } as const;
  return (
    <>
      <AutoInvestDisableConfirmationModal
        isOpen={isAsked}
        onClose={() => setAsked(false)}
        onConfirm={() => {
          setAsked(false);
          toggle('disable');
        }}
      />
      <SwitchStep>
        <InputRow bold noPadding label="Автоинвестирование">
          <Switch
            value={isEnabled}
            loading={isBusy}
            accessibilityLabel="Автоинвестирование"
            onChange={() => (isEnabled ? setAsked(true) : toggle('enable'))}
          />
        </InputRow>
      </SwitchStep>
      <Block noDelimiter noPadding>
        <StrategiesStep accountType={accountInfo?.account_type}>
          <View style={styles.buttons}>
            {title !== undefined && <Button {...button} text={title} />}
            <Button {...button} type="alternative" text="Сменить стратегию" />
          </View>
        </StrategiesStep>
      </Block>
      {active && (
        <View style={common.h_mt_10}>
          <TextParagraph type="muted" size="small">
            При активной стратегии не применяются персональные настройки АИ по уровню риска,
            диверсификации и срочности. Стратегии включают также покупки займов на вторичном рынке
            по цене не выше 100% и в пределах заданной диверсификации.
          </TextParagraph>
        </View>
      )}
    </>
  );
}

/** The switch of autoinvest, and the strategy that it follows. */
export const AutoInvestSettingsStrategies = connectFunctionalComponent(SettingsStrategies, options);

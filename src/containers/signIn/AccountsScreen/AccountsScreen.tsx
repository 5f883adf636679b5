import { View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { infoHandler, userHandler } from '#/state/account';
import { accountSwitchHandler } from '#/state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_OFF_WHITE__THEMED } from '#/theme';

import { styleBuilder } from './styles';

const options = {
  selectors: {
    info: infoHandler.selector,
    users: userHandler.selector,
    change: accountSwitchHandler.formSubmittingValues,
  },
  fetch: { infoHandler, userHandler },
  form: accountSwitchHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

/** Longer names are cut here, before " (Активен)" is added. The button would cut off that ending after two lines. */
const MAX_NAME_LENGTH = 50;

function nameOf({ id, name = '' }: { id: number; name?: string }): string {
  return name.length > MAX_NAME_LENGTH
    ? `${name.slice(0, MAX_NAME_LENGTH).trimEnd()}…`
    : name || `ID ${id}`;
}

function Accounts({
  info,
  users,
  change,
  load,
  customSubmit,
  formBusy,
  formAlert,
}: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  return (
    <BlankPage
      header={
        <>
          <PageHeader
            title="Мультидоступ"
            allowBackNavigation
            backgroundColor={COLOR_OFF_WHITE__THEMED}
          />
          {/* It doesn't scroll with the accounts: whoever has pressed the last one of many has to see it, too. */}
          <View style={styles.alert}>
            <FormAlert error={formAlert} />
          </View>
        </>
      }
    >
      <Loaded load={load}>
        <ButtonsList vertical>
          {users?.investors?.map(({ id, name }) => {
            const isCurrent = id === info?.id;
            const isChosen = formBusy && id === change?.investor_id;
            return (
              <Button
                key={id}
                type="secondary"
                text={nameOf({ id, name }) + (isCurrent ? ' (Активен)' : '')}
                selected={isCurrent}
                disabled={isCurrent || (formBusy && !isChosen)}
                loading={isChosen}
                style={styles.account}
                textStyle={styles.name}
                onClick={() => customSubmit({ investor_id: id })}
              />
            );
          })}
        </ButtonsList>
      </Loaded>
    </BlankPage>
  );
}

/** The accounts that the investor may use. A press on one of them changes to it. */
export const AccountsScreen = connectFunctionalComponent(Accounts, options);

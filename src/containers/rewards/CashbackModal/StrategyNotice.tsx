import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { navigate } from '#/routing/navigate';
import { accountCashbackModalHandler } from '#/state/account_cashback';
import { autoInvestSettingsHandler } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { styleBuilder } from './textStyles';

const options = {
  selectors: { settings: autoInvestSettingsHandler.selector },
  dispatch: { close: accountCashbackModalHandler.close },
  fetch: { settings: autoInvestSettingsHandler },
} satisfies ConnectOptions;

function Notice({ settings, load, close }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  function openStrategies() {
    close();
    navigate('autoinvest-strategies');
  }
  return (
    <Loaded load={load}>
      {!settings?.strategy && (
        <TextParagraph type="danger">
          Активация кэшбека возможна только при{' '}
          <Link inline onClick={openStrategies} textStyle={styles.noticeLink}>
            включении стратегии
          </Link>
          .
        </TextParagraph>
      )}
    </Loaded>
  );
}

/** Says that the cashback needs a strategy, if the investor has none. */
export const StrategyNotice = connectFunctionalComponent(Notice, options);

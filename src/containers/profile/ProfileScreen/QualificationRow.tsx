import { useWindowDimensions, type ViewStyle } from 'react-native';

import type { AccountQualification } from '#/api/profileAccount';
import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { QualificationActionIcon } from '#/components/icons/ActionIcons';
import { draw, line } from '#/components/icons/Icons/drawing';
import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { accountFeaturesHandler, accountHandler, infoHandler } from '#/state/account';
import { useBadgeCount } from '#/state/badge';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { openQualificationWizardHandler } from '#/state/wizard';
import { COLOR_SUCCESS, FONT_SIZE_SMALL } from '#/theme';
import { formatAmountText } from '#/utils/format';

import { styles } from './styles';

/** A check mark. */
export const IconCheck = (style?: ViewStyle) =>
  draw(
    { grid: [14, 10], shapes: [line('M1 5.25 4.75 9 13 1', 1.3)] },
    { width: 21, height: 15, color: COLOR_SUCCESS, style: style && [style] },
  );

/** The part of the row's width that the amounts may take. The row's name needs the rest. */
const LIMIT_SHARE = 0.3;

function Limit({ invested, limit }: { invested: number; limit: number }) {
  const lines = [`${formatAmountText(invested)}\u00A0/`, formatAmountText(limit)];
  const [first = '', second = ''] = lines;
  const fontSize = useFittingSize(first.length > second.length ? first : second, {
    width: useWindowDimensions().width * LIMIT_SHARE,
    fontSize: FONT_SIZE_SMALL,
  });
  return (
    <Text style={[styles.limit, { fontSize, lineHeight: fontSize * 1.2 }]} numberOfLines={2}>
      {lines.join('\n')}
    </Text>
  );
}

/**
 * What the menu says of the investor's qualification: a check mark for a qualified investor, and for others how much of
 * the yearly limit they have invested.
 */
export function renderQualificationStatus(qualification?: AccountQualification | null) {
  if (!qualification) {
    return null;
  }
  const { passed, limit = 0, limit_left: left = 0 } = qualification;
  if (passed) {
    return IconCheck();
  }
  return limit > 0 ? <Limit invested={limit - left} limit={limit} /> : null;
}

const options = {
  selectors: { account: accountHandler.selector },
  dispatch: { openQualificationWizard: () => openQualificationWizardHandler.action() },
  fetch: { accountHandler, infoHandler, accountFeaturesHandler },
} satisfies ConnectOptions;

function Row({ account, load, openQualificationWizard }: BoundProps<typeof options>) {
  const badge = useBadgeCount('settings/qualification*', false);
  return (
    <ActionButton
      text="Квалификация"
      icon={QualificationActionIcon}
      onClick={openQualificationWizard}
    >
      {load.state === 'loaded' || load.state === 'failed' ? (
        <>
          <BadgeIcon value={badge} />
          {renderQualificationStatus(account?.status?.qualification)}
        </>
      ) : (
        <ThemedActivityIndicator size="small" />
      )}
    </ActionButton>
  );
}

/** The row that leads to whatever the investor's qualification needs next. */
export const QualificationRow = connectFunctionalComponent(Row, options);

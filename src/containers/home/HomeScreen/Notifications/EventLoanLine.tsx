import { Image, Pressable, useWindowDimensions, View } from 'react-native';

import type { AccountNotificationDetails } from '#/api/home';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { useStub } from '#/components/text/imageSource/stub';
import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { useNavigate } from '#/routing/navigate';
import { FONT_SIZE_NORMAL } from '#/theme';

import { DashedLine } from './DashedLine';
import { detailsStyleBuilder } from './detailsStyles';

type EventLoanLineProps = {
  loan: AccountNotificationDetails['loan'];
  /** Called before the loan's company is shown. */
  onLeave: () => void;
};

/** What the logo and the margins take away from the width of the screen, in points. */
const BESIDE_NAME = 100;

/** The loan that an event is about. A press opens the company's screen. */
export function EventLoanLine({ loan, onLeave }: EventLoanLineProps) {
  const styles = detailsStyleBuilder.use();
  const navigate = useNavigate();
  const name = loan?.loan_name?.toUpperCase() ?? '';
  const fontSize = useFittingSize(longestWord(name), {
    width: useWindowDimensions().width - BESIDE_NAME,
    fontSize: FONT_SIZE_NORMAL,
  });
  const logo = useImageSource(
    loan?.preview_url || loan?.preview_small_url || loan?.image_url,
    useStub(),
  );
  return (
    <View style={styles.loan}>
      <Image source={logo} style={styles.loan_logo} />
      {loan && (
        <Pressable
          style={({ pressed }) => [styles.loan_link, pressed && styles.loan_link__pressed]}
          onPress={() => {
            onLeave();
            navigate('company', { loan_id: loan.loan_id });
          }}
          accessibilityRole="link"
        >
          <View style={styles.loan_name}>
            <Text style={[styles.loan_nameText, { fontSize }]}>{name}</Text>
            <DashedLine isPrimary />
          </View>
          {Boolean(loan.loan_isin) && <Text style={styles.loan_isin}>{loan.loan_isin}</Text>}
        </Pressable>
      )}
    </View>
  );
}

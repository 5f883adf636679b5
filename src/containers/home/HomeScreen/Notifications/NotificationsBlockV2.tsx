import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { OnboardingStepKey } from '#/state/onboarding';

import { styleBuilder } from './blockStyles';
import { ConnectedNotificationsCardListV2 } from './NotificationsCardListV2';

export type NotificationsBlockProps = {
  /** Scrolls away with the events below it. */
  header?: ReactNode;
  /** What else is loaded anew when the events are pulled down. */
  onRefresh?: () => void;
};

/** Everything that has happened to the investor's money. */
export function NotificationsBlockV2({ header, onRefresh }: NotificationsBlockProps) {
  const styles = styleBuilder.use();
  return (
    <ConnectedNotificationsCardListV2
      onRefresh={onRefresh}
      header={
        <>
          {header}
          <View style={styles.title}>
            <OnboardingSequence
              stepKey={OnboardingStepKey.DashboardEvents}
              spotMargin={8}
              title="События"
              content={
                <TextParagraph white>
                  В этом разделе отображаются любые операции, произведенные в личном кабинете.
                  Например: пополнения и выводы средств, выдачи новых займов, проведенные заемщиками
                  платежи.
                </TextParagraph>
              }
            >
              <Text style={styles.titleText} accessibilityRole="header">
                События
              </Text>
            </OnboardingSequence>
          </View>
        </>
      }
    />
  );
}

import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { OnboardingStepKey } from '#/state/onboarding';

import { styleBuilder } from './blockStyles';
import { ConnectedNotificationsCardListV2 } from './NotificationsCardListV2';

export type NotificationsBlockProps = {
  /** Stands above the events and scrolls away with them. */
  header?: ReactNode;
  /** Called when the investor pulls the events down, to reload what else is on the screen. */
  onRefresh?: () => void;
};

/** The list of everything that has happened to the investor's money, below its title. */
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

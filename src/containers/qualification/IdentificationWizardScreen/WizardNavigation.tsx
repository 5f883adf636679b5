import {
  Children,
  isValidElement,
  type ComponentType,
  type ReactElement,
  type ReactNode,
} from 'react';
import { View } from 'react-native';

import { styleBuilder } from './styles';
import { WizardNavigationStepItem } from './WizardNavigationStepItem';

export type WizardNavigationScreenProps = {
  /** The number of the stage. Stages with a lower number come before it. */
  id: number;
  component?: ComponentType;
  /** Shown if there is no `component`. */
  children?: ReactNode;
  /** Leaves the stage out of the strip and out of the numbering. */
  hidden?: boolean;
  /** Lets the investor come back to the stage once it is complete. */
  allowNavigationOnComplete?: boolean;
  /** Draws the stage from edge to edge. */
  withoutPaddings?: boolean;
};

/** Declares a stage of a `WizardNavigation`, and draws nothing itself. */
export const WizardNavigationScreen = (_: WizardNavigationScreenProps): ReactNode => null;

type WizardNavigationProps = {
  /** The stage that is shown. */
  activeId: number;
  /** The stage that the investor has come to. */
  allowedId: number;
  onChange: (id: number) => void;
  /** A `WizardNavigationScreen` for each stage, in their order. */
  children?: ReactNode;
};

/** A strip with the numbers of all stages, and below it the one that is shown. */
export function WizardNavigation({
  activeId,
  allowedId,
  onChange,
  children,
}: WizardNavigationProps) {
  const styles = styleBuilder.use();
  const stages = Children.toArray(children)
    .filter((child): child is ReactElement<WizardNavigationScreenProps> => isValidElement(child))
    .map(({ props }) => props)
    .filter(({ hidden }) => !hidden);
  const shown = stages.find(({ id }) => id === activeId);
  const Stage = shown?.component;
  return (
    <>
      <View style={styles.strip}>
        {stages.map(({ id, allowNavigationOnComplete = false }, index) => {
          const isActive = id === activeId;
          const isComplete = isActive ? id < allowedId : id <= allowedId;
          return [
            index > 0 && <View key={`line ${id}`} style={styles.line} />,
            <WizardNavigationStepItem
              key={id}
              id={id}
              number={index + 1}
              active={isActive}
              complete={isComplete}
              allowedToClick={!isActive && isComplete && allowNavigationOnComplete}
              onClick={onChange}
            />,
          ];
        })}
      </View>
      <View style={[styles.body, !shown?.withoutPaddings && styles.body__padded]}>
        {Stage ? <Stage key={activeId} /> : shown?.children}
      </View>
    </>
  );
}

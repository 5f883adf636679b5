import type { ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';

import { Link } from '#/components/text/Link/Link';
import { Text } from '#/components/text/Text/Text';
import { Modal } from '#/components/windows/Modal/Modal';

import { styleBuilder } from './styles';

type ControlsModalProps = {
  show: boolean;
  onClose: () => void;
  title: string;
  link: string;
  onLinkClick: () => void;
  buttons: ReactNode;
  /** Choices, each in a row of its own. */
  children: ReactNode;
};

/** Part of the screen's height that the choices may fill before they scroll, so that the buttons stay in sight. */
const MAX_HEIGHT = 0.55;

/** The sheet in which a list is sorted or filtered. */
export function ControlsModal({
  show,
  onClose,
  title,
  link,
  onLinkClick,
  buttons,
  children,
}: ControlsModalProps) {
  const styles = styleBuilder.use();
  const { height } = useWindowDimensions();
  return (
    <Modal isOpen={show} onClose={onClose} accessibilityLabel={title} small>
      <View style={styles.sheet_header}>
        <Text style={styles.sheet_title} accessibilityRole="header">
          {title}
        </Text>
        <Link onClick={onLinkClick}>{link}</Link>
      </View>
      <ScrollView key={title} nestedScrollEnabled style={{ maxHeight: height * MAX_HEIGHT }}>
        {children}
      </ScrollView>
      {buttons}
    </Modal>
  );
}

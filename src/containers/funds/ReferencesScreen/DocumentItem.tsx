import { View } from 'react-native';

import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { DocumentsActionIcon } from '#/components/icons/ActionIcons';
import {
  DocumentIconDefault,
  DocumentIconMoney,
  DocumentIconPassport,
  DocumentIconQualification,
  DocumentIconRules,
} from '#/components/icons/DocumentIcons';
import { exportDocument } from '#/components/text/exportDocument/exportDocument';

import { styles } from './styles';

/** Kinds of documents that have a picture of their own. */
export enum DocumentType {
  Default = 'default',
  Passport = 'passport',
  Rules = 'rules',
  Qualification = 'qualification',
  Money = 'money',
}

const PICTURES = {
  [DocumentType.Default]: DocumentIconDefault,
  [DocumentType.Passport]: DocumentIconPassport,
  [DocumentType.Rules]: DocumentIconRules,
  [DocumentType.Qualification]: DocumentIconQualification,
  [DocumentType.Money]: DocumentIconMoney,
};

type Props = {
  title: string;
  type?: DocumentType;
  /** Opened by a press, unless there is `didClicked`. */
  url?: string;
  didClicked?: () => void;
};

/** A row that opens a document. */
export function DocumentItem({ title, type, url, didClicked }: Props) {
  const Picture = type && PICTURES[type];
  return (
    <ActionButton
      border
      primary
      text={title}
      icon={
        Picture ? (
          <View style={styles.picture}>
            <Picture />
          </View>
        ) : (
          DocumentsActionIcon
        )
      }
      onClick={didClicked ?? (() => exportDocument(url))}
    />
  );
}

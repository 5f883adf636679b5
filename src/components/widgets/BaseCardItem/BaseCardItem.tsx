import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

import { useLineLimit } from '#/components/text/Text/fitting';
import { renderStringOrComponent } from '#/components/text/Text/renderStringOrComponent';

import { CardLogo, type CardLogoProps } from './CardLogo';
import { styleBuilder } from './styles';

export type BaseCardItemProps = CardLogoProps & {
  disableImage?: boolean;
  title?: ReactNode;
  subtitle?: ReactNode;
  /** Shown to the right of title and subtitle. */
  main?: ReactNode;
  /** Gives the title less width. `semiShrink` leaves it somewhat more than `shrink`, and wins if both are set. */
  shrink?: boolean;
  semiShrink?: boolean;
  /** Puts `children` below the card, at full width. */
  sell?: boolean;
  progressBar?: ReactNode;
  /** Amounts, in a column at the right. */
  children?: ReactNode;
};

/** The layout of a card in a list, such as that of a loan: a logo, a title with a subtitle, and amounts. */
export function BaseCardItem({
  image,
  bottomBadgeIcon,
  disableImage,
  title,
  subtitle,
  main,
  shrink,
  semiShrink,
  sell,
  progressBar,
  children,
}: BaseCardItemProps) {
  const styles = styleBuilder.use();
  const subtitleLines = useLineLimit(3);
  const hasContent = Children.toArray(children).length > 0;
  return (
    <View>
      <View style={styles.row}>
        {!disableImage && <CardLogo image={image} bottomBadgeIcon={bottomBadgeIcon} />}
        <View
          style={[
            styles.middle,
            shrink && styles.middle__shrink,
            semiShrink && styles.middle__semiShrink,
          ]}
        >
          <View style={styles.texts}>
            {renderStringOrComponent(title, styles.title, { numberOfLines: 1 })}
            {renderStringOrComponent(subtitle, styles.subtitle, { numberOfLines: subtitleLines })}
          </View>
          {Boolean(main) && <View style={styles.main}>{main}</View>}
        </View>
        {hasContent && !sell && <View style={styles.amounts}>{children}</View>}
      </View>
      {Boolean(progressBar) && <View style={styles.progress}>{progressBar}</View>}
      {hasContent && sell && children}
    </View>
  );
}

import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Link } from '#/components/text/Link/Link';

import { styles } from './styles';

export type OnboardingNavigationProps = {
  allowComplete?: boolean;
  hidePrev?: boolean;
  allowPrev?: boolean;
  allowNext?: boolean;
  /** Labels the link to the next step "Завершить", because this step is the last one. */
  nextAsComplete?: boolean;
  welcome?: boolean;
  onNext?: () => void;
  onPrev?: () => void;
  onComplete?: () => void;
};

/** The links or buttons that lead through the steps of a tour. */
export function OnboardingNavigation({
  allowComplete,
  hidePrev,
  allowPrev,
  allowNext,
  nextAsComplete,
  welcome,
  onNext,
  onPrev,
  onComplete,
}: OnboardingNavigationProps) {
  if (welcome) {
    return (
      <ButtonsList wide vertical narrow>
        <Button text="Продолжить" onClick={onNext} />
        <Button type="link" text="Пропустить обучение" onClick={onComplete} />
      </ButtonsList>
    );
  }
  return (
    <View style={styles.navigation}>
      {allowComplete && (
        <Link textStyle={styles.complete} onClick={() => onComplete?.()}>
          Завершить
        </Link>
      )}
      <View style={styles.steps}>
        {!hidePrev && (
          <Link textStyle={styles.previous} onClick={() => allowPrev && onPrev?.()}>
            Назад
          </Link>
        )}
        <Link textStyle={styles.next} onClick={() => allowNext && onNext?.()}>
          {nextAsComplete ? 'Завершить' : 'Далее'}
        </Link>
      </View>
    </View>
  );
}

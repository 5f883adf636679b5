import { ScrollView, View } from 'react-native';

import type { MarketRequestV2 } from '#/api/marketExchange';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { CardItemWrapper } from '#/components/lists/CardsList/CardItemWrapper';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { MarketRequestCardItemV2 } from '#/containers/market/MarketRequests/MarketRequestCardItemV2';
import { ProfileFaqItem } from '#/containers/support/ProfileFaqItem/ProfileFaqItem';
import { useNavigate } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { searchFormHandler, searchResultsHandler } from '#/state/search';

import { SearchSection } from './SearchSection';
import { SearchUiItem } from './SearchUiItem';
import { windowStyleBuilder } from './windowStyles';

const options = {
  selectors: {
    results: searchResultsHandler.selector,
    isSearching: searchFormHandler.formSubmitting,
  },
} satisfies ConnectOptions;

type Props = {
  /** Whether the investor has typed anything since the window was opened. */
  hasTyped: boolean;
  /** Called when a result leads away from the search. */
  onLeave: () => void;
  /** Searches for the same text once more. */
  onRetry: () => void;
};

function Results({
  results,
  isSearching,
  hasTyped,
  onLeave,
  onRetry,
}: Props & BoundProps<typeof options>) {
  const styles = windowStyleBuilder.use();
  const navigate = useNavigate();
  const { actions = [], screens = [], exchanges = [], faq = [], hasFailed } = results;
  const hasResults = [actions, screens, exchanges, faq].some(({ length }) => length > 0);

  function openOffer({ loan_id }: MarketRequestV2) {
    onLeave();
    navigate('company', { loan_id, tab_id: 'dom' });
  }

  return (
    <View style={styles.results}>
      {/* "handled" lets the first press open a result. Otherwise it would only close the keyboard. */}
      <ScrollView contentContainerStyle={styles.list} keyboardShouldPersistTaps="handled">
        {!isSearching && hasFailed && <LoadFailure onRetry={onRetry} />}
        {!isSearching && !hasTyped && !hasResults && !hasFailed && (
          <TextParagraph type="muted" align="center">
            Начните вводить текст для поиска
          </TextParagraph>
        )}
        {isSearching && !hasResults && <ContentLoader />}
        {actions.length > 0 && (
          <SearchSection title="Действия" shadow>
            {actions.map((item) => (
              <SearchUiItem key={item.title} item={item} onClick={onLeave} />
            ))}
          </SearchSection>
        )}
        {screens.length > 0 && (
          <SearchSection title="Разделы приложения" shadow>
            {screens.map((item) => (
              <SearchUiItem key={item.title} item={item} onClick={onLeave} />
            ))}
          </SearchSection>
        )}
        {exchanges.length > 0 && (
          <SearchSection title="Компании и выпуски">
            {exchanges.map((offer, index) => (
              <CardItemWrapper
                key={offer.loan_id}
                dataIndex={index}
                index={index}
                data={offer}
                props={offer}
                component={MarketRequestCardItemV2}
                clickable
                onClick={() => openOffer(offer)}
              />
            ))}
          </SearchSection>
        )}
        {faq.length > 0 && (
          <SearchSection title="Ответы на вопросы">
            {faq.map((item) => (
              <ProfileFaqItem key={item.id} item={item} />
            ))}
          </SearchSection>
        )}
      </ScrollView>
      {isSearching && hasResults && (
        <View style={styles.loader}>
          <ThemedActivityIndicator size="small" />
        </View>
      )}
    </View>
  );
}

/** What the search has found, in sections. */
export const SearchResults = connectFunctionalComponent(Results, options);

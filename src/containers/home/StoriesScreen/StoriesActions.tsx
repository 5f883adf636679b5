import { View } from 'react-native';

import { StoriesReactions, type StoryDetails } from '#/api/homeStories';
import { Button } from '#/components/buttons/Button/Button';
import { DislikeIcon, DislikeIconActive, LikeIcon, LikeIconActive } from '#/components/icons/Icons';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { registerStoriesReactionFormHandler } from '#/state/stories';
import { COLOR_OFF_WHITE } from '#/theme';

import { storyStyles } from './styles';

const BUTTONS = [
  {
    value: StoriesReactions.DISLIKE,
    name: 'Не нравится',
    Icon: DislikeIcon,
    ActiveIcon: DislikeIconActive,
  },
  { value: StoriesReactions.LIKE, name: 'Нравится', Icon: LikeIcon, ActiveIcon: LikeIconActive },
] as const;

const options = {
  dispatch: { react: registerStoriesReactionFormHandler.submit },
} satisfies ConnectOptions;

type StoriesActionsProps = {
  storyId?: number;
  /** The slide that the investor sees while they react to the story. */
  slideId?: number;
  /** What the investor has said of the story so far. */
  reaction?: StoryDetails['reaction'];
  disabledActions?: boolean;
};

function Actions(props: StoriesActionsProps & BoundProps<typeof options>) {
  const { storyId: id, slideId: slide_id, reaction: chosen, disabledActions, react } = props;
  return (
    <View style={storyStyles.actions}>
      {BUTTONS.map(({ value, name, Icon, ActiveIcon }) => (
        <Button
          key={value}
          type="link"
          style={storyStyles.action}
          icon={
            chosen === value ? (
              <ActiveIcon size={20} color={COLOR_OFF_WHITE} />
            ) : (
              <Icon size={20} color="#DADADA" />
            )
          }
          disabled={disabledActions}
          selected={chosen === value}
          accessibilityLabel={name}
          onClick={() =>
            id !== undefined && slide_id !== undefined && react({ id, slide_id, reaction: value })
          }
        />
      ))}
    </View>
  );
}

/** The buttons by which the investor says whether they like a story. */
export const StoriesActions = connectFunctionalComponent(Actions, options);

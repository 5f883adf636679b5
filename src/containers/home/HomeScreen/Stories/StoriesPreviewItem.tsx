import { Image, TouchableOpacity } from 'react-native';

import type { StoryPreview } from '#/api/homeStories';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { useNavigate } from '#/routing/navigate';
import { useThemeContext } from '#/theme';

import { styleBuilder } from './styles';

/** The tile that opens a story. It has a green border until the investor has seen the story. */
export function StoriesPreviewItem({
  id,
  title = 'История',
  preview_image_url: light,
  dark_preview_image_url: dark,
  seen = false,
  slides_count,
}: StoryPreview) {
  const styles = styleBuilder.use();
  const navigate = useNavigate();
  const { theme } = useThemeContext();
  const picture = useImageSource(theme === 'dark' ? dark : light, light);
  return (
    <TouchableOpacity
      style={[styles.tile, !seen && styles.tile__new]}
      onPress={() => navigate('stories', { story_id: id, slides_count })}
      accessibilityRole="button"
      accessibilityLabel={seen ? title : `${title}, новая история`}
    >
      {Boolean(light) && <Image source={picture} style={styles.picture} />}
    </TouchableOpacity>
  );
}

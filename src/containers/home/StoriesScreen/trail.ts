import type { StoryDetails } from '#/api/homeStories';

/** Where a story lies, in widths of the screen: to the left of it, in sight, or to the right. */
type Place = -1 | 0 | 1;

/** The story that is shown, and the one that the investor has just left. */
export type Trail = {
  id: number;
  /** Missing until the story is loaded. */
  story?: StoryDetails;
  /** The place from which the shown story slides in. */
  from: Place;
  /** Stays beside the screen as it was left, in case the investor comes back. */
  left?: { story: StoryDetails; place: Place };
};

type Shown = { id: number; story?: StoryDetails; ids: readonly number[] };

/** Notes which story the route names now. Returns the same record if nothing has changed. */
export function follow(trail: Trail, { id, story, ids }: Shown): Trail {
  if (id === trail.id) {
    if (!story || story === trail.story) {
      return trail;
    }
    // A story that had to be waited for appears in the place of its spinner.
    return { ...trail, story, from: trail.story ? trail.from : 0 };
  }
  const isForward = ids.indexOf(id) > ids.indexOf(trail.id);
  return {
    id,
    story,
    from: isForward ? 1 : -1,
    left: trail.story && { story: trail.story, place: isForward ? -1 : 1 },
  };
}

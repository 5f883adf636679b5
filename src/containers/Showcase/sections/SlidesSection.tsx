/** Filled by its owner. */
export function SlidesSection() {
  return null;
}

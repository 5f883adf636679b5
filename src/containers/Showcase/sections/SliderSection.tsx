/** Filled by its owner. */
export function SliderSection() {
  return null;
}

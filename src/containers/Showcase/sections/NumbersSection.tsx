/** Filled by its owner. */
export function NumbersSection() {
  return null;
}

/** Filled by its owner. */
export function SuggestionsSection() {
  return null;
}

/** Filled by its owner. */
export function ChoicesSection() {
  return null;
}

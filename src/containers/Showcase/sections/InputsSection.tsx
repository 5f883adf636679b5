/** Filled by its owner. */
export function InputsSection() {
  return null;
}

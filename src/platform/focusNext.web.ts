export function focusNext() {
  const fields = [...document.querySelectorAll('input')];
  fields[fields.findIndex((field) => field === document.activeElement) + 1]?.focus();
}

/** Leads from the field that is typed in to the one after it. */
export function focusNext() {
  const fields = [...document.querySelectorAll('input')];
  fields[fields.findIndex((field) => field === document.activeElement) + 1]?.focus();
}

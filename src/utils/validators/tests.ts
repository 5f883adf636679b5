/** True for what a field holds before anything is entered. A text of spaces, 0 and false are values. */
export function isEmptyValue(value: unknown): boolean {
  if (Array.isArray(value) || isFileList(value)) {
    return value.length === 0;
  }
  return value === undefined || value === null || value === '';
}

/** Only browsers have the class, so it's known by its name. */
const isFileList = (value: unknown): value is { length: number } =>
  Object.prototype.toString.call(value) === '[object FileList]';

export type ModalStackEntry = { id: string; order: number; zIndex: number };

/** The open windows, sorted from the lowest to the topmost. */
export type ModalStack = readonly ModalStackEntry[];

export const closeModal = (stack: ModalStack, id: string): ModalStack =>
  stack.some((entry) => entry.id === id) ? stack.filter((entry) => entry.id !== id) : stack;

/**
 * Opens a window, or moves it if it is open already. It lies above the others of its layer (`zIndex`), except for those
 * that were opened while more windows were open than now.
 */
export const openModal = (stack: ModalStack, id: string, zIndex: number): ModalStack =>
  [...closeModal(stack, id), { id, order: stack.length - 1, zIndex }].sort(
    (one, other) => one.zIndex - other.zIndex || one.order - other.order,
  );

/** An id for a field. Another form below may have the same one, and labels would lead there. */
export const freeId = (name: string): string =>
  document.getElementById(name) ? freeId(`${name}_`) : name;

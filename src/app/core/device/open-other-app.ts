/** Opens an address that belongs to another app, such as "mailto:" or "tel:", and leaves the page as it is. */
export const openOtherApp = (address: string): void => {
  const link = document.createElement('a');
  link.href = address;
  // Addresses come from the server too, and none of them may run as a script here.
  if (link.protocol !== 'javascript:') link.click();
};

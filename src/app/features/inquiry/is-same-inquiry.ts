/** What a send is known by; the rest is what the user says. */
const numbering = ['requestNo', 'timestamp', 'transactionToken'];

/** Whether two inquiries say the same, so that an agent who had both would have one too many. */
export const isSameInquiry = (one: object | null | undefined, other: object): boolean => {
  const said = (inquiry: object) =>
    JSON.stringify(inquiry, (key, value) => (numbering.includes(key) ? undefined : value));
  return !!one && said(one) === said(other);
};

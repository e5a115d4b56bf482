/** The properties that a question is about, and who asks. */
export interface PropertyIds {
  /** Property numbers, joined by ",". */
  bukkenId: string;
  uuid?: string | null;
  coupleId?: string | null;
}

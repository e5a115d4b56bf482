/** Tells users what became of their invitation, wherever they are. The room with dialogs provides it. */
export abstract class PairingNotices {
  abstract openPairingCompleteModal(partnerName: string): unknown;
  abstract openCouplingExpiredModal(): unknown;
}

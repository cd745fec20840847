type KitModal = HTMLElement & { dismiss(): Promise<unknown> };

/** Closes the modal that holds this element, whatever else is open; ends when it has gone. */
export async function dismissAround(element: HTMLElement): Promise<void> {
  await element.closest<KitModal>('ion-modal')?.dismiss();
}

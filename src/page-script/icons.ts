/**
 * Icons stand beside what they mean, and a screen reader would call each an unnamed image. Those
 * with an `aria-label` of their own are read out.
 */
export const hideIconsFromReaders = (): void => {
  const define = customElements.define.bind(customElements);
  customElements.define = (name, type, options) =>
    define(name, name === 'ion-icon' ? hiddenIcon(type) : type, options);
};

const hiddenIcon = (type: CustomElementConstructor): CustomElementConstructor =>
  class extends (type as new () => HTMLElement & { connectedCallback?(): void }) {
    override connectedCallback(): void {
      if (!this.hasAttribute('aria-label')) this.ariaHidden = 'true';
      super.connectedCallback?.();
    }
  };

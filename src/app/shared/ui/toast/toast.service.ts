import { Injectable } from '@angular/core';
import { type AnimationBuilder, createAnimation, toastController } from '@ionic/core/components';
import { defineCustomElement } from '@ionic/core/components/ion-toast.js';

/** Stays where it is and fades, instead of moving out again. */
const fadeOut: AnimationBuilder = (toast: HTMLElement) =>
  createAnimation()
    .addElement(toast.shadowRoot!.querySelector('.toast-wrapper')!)
    .duration(500)
    .easing('ease')
    .fromTo('opacity', '1', '0');

/** How toasts come and go. "lift" rises from the bottom, "fall" drops from the top. */
const animations = {
  lift: { position: 'bottom' },
  fall: { position: 'top' },
  liftInFadeOut: { position: 'bottom', leaveAnimation: fadeOut },
  fallDownFadeOut: { position: 'top', leaveAnimation: fadeOut },
} as const;

export interface ToastOptions {
  message: string;
  /** Milliseconds until it leaves by itself. */
  duration: number;
  animation?: keyof typeof animations;
  /** "fav-toast" stands higher, with "fav-toast--large-bottom" or "fav-toast--large-top" higher still. */
  cssClass?: string;
  /** A tap also ends the toast. */
  onTap?: () => void;
}

/** Short texts above everything, which leave by themselves. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  /** Resolves once the toast is there; its `onDidDismiss` once it's fully gone. */
  async show(options: ToastOptions): Promise<HTMLIonToastElement> {
    defineCustomElement();
    const { animation = 'lift', message, duration, cssClass = '', onTap } = options;
    const toast = await toastController.create({
      ...animations[animation],
      message,
      duration,
      cssClass: cssClass.split(' ').filter(Boolean),
    });
    if (onTap) {
      toast.addEventListener('click', () => {
        void toast.dismiss();
        onTap();
      });
    }
    await toast.present();
    return toast;
  }
}

import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { groupBy, mergeMap, Subject, throttleTime } from 'rxjs';

export interface PictureChoice {
  code: string;
  name: string;
  picture: string;
}

/** Choices with their pictures, three in a row. A tap leads on at once. */
@Component({
  selector: 'app-picture-choices',
  templateUrl: './picture-choices.component.html',
  styleUrl: './picture-choices.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PictureChoicesComponent {
  private readonly click = new Subject<string>();

  readonly choices = input.required<readonly PictureChoice[]>();
  readonly pictureAlt = input.required<string>();
  /** The code of the choice that is marked. */
  readonly chosen = model('');

  /** Several taps in a row on one choice open the next page once. */
  readonly next = outputFromObservable(
    this.click.pipe(
      groupBy((code) => code),
      mergeMap((taps) => taps.pipe(throttleTime(1000))),
    ),
  );

  protected goNext(code: string): void {
    this.chosen.set(code);
    this.click.next(code);
  }
}

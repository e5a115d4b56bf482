/*
 * Checks two things that the header works out itself: the text of the count beside the title, and
 * what a tap on the cross does. Each test sets the inputs on a fresh component, with a stub as
 * page stack.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { PartHeaderComponent } from './header.component';

describe('PartHeaderComponent', () => {
  const popPage = vi.fn().mockResolvedValue(true);
  const create = () => {
    TestBed.configureTestingModule({
      providers: [
        provideStore({ app: () => ({}) }),
        { provide: PageStack, useValue: { pages: [{}, {}], popPage } },
        { provide: PageParams, useValue: { data: {} } },
      ],
    });
    return TestBed.createComponent(PartHeaderComponent);
  };

  // Zero, a leading zero and a missing count leave the title alone; text that is no number is
  // shown as it is.
  it.each([
    [1234, 'プラン\u00a0\u00a01,234件'],
    ['1234.5', 'プラン\u00a0\u00a01,234.5件'],
    ['--', 'プラン\u00a0\u00a0--件'],
    [0, 'プラン'],
    ['012', 'プラン'],
    [undefined, 'プラン'],
  ])('with the count %s the title reads "%s"', (count, text) => {
    const fixture = create();
    fixture.componentRef.setInput('title', 'プラン');
    fixture.componentRef.setInput('count', count);
    fixture.detectChanges();
    expect(fixture.nativeElement.querySelector('h1').textContent).toBe(text);
  });

  it('goes back by itself unless the page listens', () => {
    const fixture = create();
    fixture.componentRef.setInput('showModalBackButton', true);
    fixture.detectChanges();
    const close = fixture.nativeElement.querySelector('ion-button');
    close.click();
    expect(popPage).toHaveBeenCalledExactlyOnceWith({ animation: 'lift' });

    // From here on the output has a listener, so the second tap is handed over and popPage stays
    // at its one call.
    const back = vi.fn();
    fixture.componentInstance.back.subscribe(back);
    close.click();
    expect(back).toHaveBeenCalledTimes(1);
    expect(popPage).toHaveBeenCalledTimes(1);
  });
});

/*
 * Clicks through two sections in a small host page, with and without marked words, and compares
 * which of them are open after each step.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ArticleSectionComponent } from './article-section.component';

@Component({
  imports: [ArticleSectionComponent],
  template: `
    <app-article-section
      ><b header>One</b>
      <p>Some words</p></app-article-section
    >
    <app-article-section><b header>Two</b></app-article-section>
  `,
})
class ArticleComponent {}

it('stays open while its words are marked, which keeps no other section from opening', () => {
  const fixture = TestBed.createComponent(ArticleComponent);
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  const [one, two] = page.querySelectorAll('button');
  const words = page.querySelector('p')!;
  // Renders first, since `aria-expanded` follows the signal only after change detection.
  const open = () => {
    fixture.detectChanges();
    return [one, two].map((button) => button.getAttribute('aria-expanded') === 'true');
  };
  one.click();
  getSelection()!.selectAllChildren(words);
  // The click bubbles up to the section, which ignores it because the selection touches the
  // clicked paragraph.
  words.click();
  expect(open()).toEqual([true, false]);
  // The words in the first section are still marked, but the selection doesn't reach this button.
  two.click();
  expect(open()).toEqual([true, true]);
  getSelection()!.removeAllRanges();
  words.click();
  expect(open()).toEqual([false, true]);
});

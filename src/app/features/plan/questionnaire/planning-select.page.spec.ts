/*
 * Plays the questionnaire through in both modes with real reducers, tapping answers by their text
 * as a user would. The page stack is a stub, so the end shows as a call of pushPage with its data.
 * Nothing animates here: after a tap the carousel counts as moving until rest sends the end of the
 * transition, which lets the tests place a second tap in the middle of a move.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import type { Joken } from '@app/core/model/search-plan';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { UpdateDefaultSearch } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { PlanCheckReducer } from '../plan-check/plan-check.reducer';
import { PlanningSelectComponent } from './planning-select.page';

/**
 * Shared by the tests, so its calls are cleared before each one.
 */
const navigator = { pages: [], topPage: {}, pushPage: vi.fn() };

/** Opens the questionnaire of a mode. */
const open = (mode: string) => {
  // Must come before the component is created, which reads appType in its field initializers to
  // choose the questions.
  vi.stubGlobal('appType', mode);
  TestBed.configureTestingModule({
    providers: [
      { provide: PageStack, useValue: navigator },
      { provide: PageParams, useValue: { data: {} } },
      provideStore(
        { app: AppReducer, appSearch: AppSearchReducer, planCheck: PlanCheckReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
    ],
  });
  const store = TestBed.inject(Store);
  // Sets up the default plan before the page opens; finish later clones the selected plan.
  store.dispatch(UpdateDefaultSearch());
  const fixture = TestBed.createComponent(PlanningSelectComponent);
  const page: HTMLElement = fixture.nativeElement;
  fixture.detectChanges();
  // Emptied after the first rendering, so that only calls caused by the test are recorded.
  globalThis.deviceCalls = [];

  const all = (selector: string) => [...page.querySelectorAll<HTMLElement>(selector)];
  // Slides that are inert can't be tapped, and are left out here as well.
  const inSight = () => all('.slide').filter((slide) => !slide.inert);
  return {
    // A text that isn't found is passed over without an error, as a double tap may find its answer
    // already out of reach. The footer is always searched, so there the second tap does reach the
    // page and must be refused by it.
    tap: (text: string) => {
      [...inSight(), ...all('ion-footer')]
        .flatMap((area) => [...area.querySelectorAll<HTMLElement>('label, ion-button')])
        .find((target) => target.textContent.trim() === text)
        ?.click();
      fixture.detectChanges();
    },
    goBack: () => {
      all('part-header ion-button')[0].click();
      fixture.detectChanges();
    },
    /** The carousel has come to rest; tells the question on view. */
    rest: () => {
      // Sent from the carousel itself, since onMoved ignores transitions that bubble up from its
      // children.
      all('.slides')[0].dispatchEvent(new Event('transitionend'));
      fixture.detectChanges();
      return inSight()[0].querySelector('h2')?.id;
    },
  };
};

/**
 * Page views shrink to one word and other calls to their arguments, keeping the order in which
 * they were made.
 */
const analytics = () =>
  globalThis.deviceCalls!.flatMap(({ to, call, args }) =>
    to === 'analytics' ? [call === 'sendPageView' ? 'view' : args.join(' ')] : [],
  );

beforeEach(() => navigator.pushPage.mockClear());
afterEach(() => vi.unstubAllGlobals());

it('a double tap answers one question, and the last one ends the questionnaire', () => {
  const { tap, rest } = open('society');
  const taps = [
    '質問に答える',
    '次へ進む',
    '少なめだと思う',
    '飼っていない',
    '特にこだわらない',
    'あまりしない',
    '特にこだわらない',
    'とても気にする',
    '新築がいい',
    '次へ進む',
    '次へ進む',
  ];
  // The tap at index 0 leaves the start and shows question1; the eleventh, at index 10, shows
  // question11. A second tap that counted would put the number ahead.
  taps.forEach((text, index) => {
    tap(text);
    tap(text);
    expect(rest()).toBe(`question${index + 1}`);
  });
  expect(navigator.pushPage).not.toHaveBeenCalled();
  tap('次へ進む');
  expect(navigator.pushPage).toHaveBeenCalledExactlyOnceWith('PlanConditionSettingComponent', {
    animation: 'slide',
    data: { joken: expect.anything() },
  });
});

// Three taps lead to question3 and going back shows question2; answering it anew moves one slide
// on, to question3 again.
it('an answer on the way back leads to the question that was left', () => {
  const { tap, rest, goBack } = open('student');
  ['診断スタート', 'とても重視する', 'たまに自炊する予定'].forEach((text) => {
    tap(text);
    rest();
  });
  goBack();
  rest();
  tap('頻繁に自炊する予定');
  expect(rest()).toBe('question3');
});

it('analytics name the question that is being left', () => {
  const { tap, rest } = open('student');
  // These answer the first five questions; the taps below tick two boxes of the sixth and finish.
  const answers = ['とても重視する', 'たまに自炊する予定', '希望なし', '重視する', 'こだわらない'];
  ['診断スタート', ...answers].forEach((text) => {
    tap(text);
    rest();
  });
  tap('インターネット無料');
  tap('室内洗濯機置き場');
  tap('診断結果をもとにプランを作成する');

  const category = 'お部屋診断（学生）';
  // Each answer comes before the page name of its own question, as moveOn counts the slide it
  // leaves. The last two events follow the order of the question's events, not of the taps, and no
  // page view comes after them because finish doesn't move on.
  expect(analytics()).toEqual([
    `${category} セキュリティ 重視`,
    'お部屋プラン診断_セキュリティ',
    'view',
    `${category} 自炊 たまに`,
    'お部屋プラン診断_自炊',
    'view',
    `${category} 部屋の大きさ 希望なし`,
    'お部屋プラン診断_部屋の大きさ',
    'view',
    `${category} 防音性 重視`,
    'お部屋プラン診断_防音性',
    'view',
    `${category} 風呂、トイレ別 こだわらない`,
    'お部屋プラン診断_風呂、トイレ別',
    'view',
    `${category} その他 室内洗濯機置場`,
    `${category} その他 インターネット`,
  ]);
  const { joken } = navigator.pushPage.mock.lastCall![1].data;
  const needed = (joken as Joken)[1]
    .filter(({ SELECTED }) => SELECTED === 2)
    .map(({ CD }) => CD[0]);
  // Filtering keeps the order of the list in joken, so the codes must stand in that order.
  expect(needed).toEqual(['E23', 'P02', 'S01', 'T11']);
});

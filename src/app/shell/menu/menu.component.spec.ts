/*
 * Renders the side menu against a mock store and reads its rows back as plain strings, to check
 * which rows a mode gets, in what order, and which are grey or marked. Two further tests tap a row
 * and look at the page requested or the action dispatched. All of them go through `open`, which
 * sets up the TestBed from a mode and a few state values, so a test calls it once.
 */
import { TestBed } from '@angular/core/testing';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { of } from 'rxjs';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { MenuService, type PageRequest } from '@app/navigation/menu.service';
import { NavigatorService } from '@app/navigation/navigator.service';
import { MenuComponent } from './menu.component';

describe('the side menu', () => {
  // The mode is also a global, which outlives the TestBed, so it's put back for the next test.
  afterEach(() => (globalThis.appType = ''));

  /** Opens the menu above the given page and reads its rows: "-" for a grey one, "*" for the marked. */
  const open = (type: AppType, { firstFlg = false, plans = 1, page = '', inquiries = 0 } = {}) => {
    globalThis.appType = type;
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({
          initialState: {
            app: {
              appType: type,
              user: createDefaultUser(),
              inquieryBukkenId: Array.from({ length: inquiries }, (_, n) => ({ bukkenId: `${n}` })),
            },
            appSearch: {
              firstFlg,
              selectSearchIndex: 0,
              searchArray: Array.from({ length: plans }, (_, n) => ({ planName: `プラン${n}` })),
            },
            coupling: { couplings: { [type]: { status: CouplingStatus.UNPAIRED } } },
            kivoraInfo: { appInfoCnt: 0 },
          },
        }),
        {
          provide: NavigatorService,
          useValue: { getCurrentPage: () => of({ __kvPageId: page }), openPropertyList: vi.fn() },
        },
      ],
    });
    const fixture = TestBed.createComponent(MenuComponent);
    // Comes after the component exists, since its constructor listens to the menu, and before the
    // first drawing, so that the rows show the opened state.
    TestBed.inject(MenuService).open();
    fixture.detectChanges();
    const items = [...(fixture.nativeElement as HTMLElement).querySelectorAll('ion-item')];
    // Grey wins over marked: a disabled row gets "-" even if its page is on top. Runs of white
    // space become one space, so a label and its note read as "選択中のプランを確認する プラン0".
    const rows = items.map((item) => {
      const text = item.textContent.replace(/\s+/g, ' ').trim();
      if ((item as HTMLIonItemElement).disabled) return `-${text}`;
      return item.hasAttribute('aria-current') ? `*${text}` : text;
    });
    const requests: PageRequest[] = [];
    TestBed.inject(MenuService).navigator$.subscribe((request) => requests.push(request));
    // Matches a part of the text. Without a match nothing is clicked, and `requests` stays empty.
    const tap = (text: string) => items.find((item) => item.textContent.includes(text))?.click();
    // Drops the rows that don't depend on the mode: the notices in front, and at the end one
    // content row and five support rows, 1 + 5 = 6.
    return { rows: rows.slice(1, -6), tap, requests };
  };

  // `firstFlg` greys the rows that need a plan, and five plans grey the row for adding one. The
  // couple's page is named by no entry, so none of their rows has a star.
  it.each<[string, AppType, Parameters<typeof open>[1], string[]]>([
    [
      'a student with all the plans that they may have',
      AppType.Student,
      { plans: 5, page: 'AreaSettingComponent' },
      [
        'マイページ',
        'こだわり条件を変更する',
        '*エリアを変更する',
        '家賃を変更する',
        'プランの物件',
        'ルミナ！物件',
        '相手とトーク',
        '問い合わせ済',
        '選択中のプランを確認する プラン0',
        '他のプランに切り替える',
        '-プランを追加する',
      ],
    ],
    [
      'a worker before their first setting',
      AppType.Society,
      { firstFlg: true, page: 'MyPageComponent' },
      [
        '*マイページ',
        '-家賃を変更する',
        '-こだわり条件を変更する',
        '-エリアを変更する',
        '-もう一度こだわり診断から始める',
        'プランの物件',
        'ルミナ！物件',
        '問い合わせ済',
        '-プランを確認する',
      ],
    ],
    [
      'a couple',
      AppType.Couple,
      { page: 'BukkenListMapComponent' },
      [
        'マイページ',
        'エリアを変更する',
        '家賃を変更する',
        'こだわり条件を変更する',
        'プランの物件',
        'ルミナ！物件',
        '相手とトーク',
        '問い合わせ済',
        'あなたとパートナーのプランを見比べる',
      ],
    ],
    [
      'somebody without a mode',
      AppType.None,
      { firstFlg: true },
      [
        'マイページ',
        'プランの物件',
        'ルミナ！物件',
        '問い合わせ済',
        '-あなたとパートナーのプランを見比べる',
      ],
    ],
  ])('has the rows for %s', (_, type, state, rows) => {
    expect(open(type, state).rows).toEqual(rows);
  });

  it('leads students to their area by the way to their school', () => {
    const { tap, requests } = open(AppType.Student);
    tap('エリアを変更する');
    expect(requests[0].componentType).toBe('TrafficMenuComponent');
  });

  it('has the first 50 inquired properties loaded before it asks for their list', () => {
    const { tap, requests } = open(AppType.Couple, { inquiries: 120 });
    // Spied on after the opening, so that the last call is the one caused by the tap.
    const dispatch = vi.spyOn(TestBed.inject(MockStore), 'dispatch');
    tap('問い合わせ済');
    const { payload } = dispatch.mock.lastCall![0] as unknown as {
      payload: { bukkenNumbers: string[] };
    };
    // The ids count from "0", so the 50th of the 120 is "49".
    expect(payload.bukkenNumbers).toHaveLength(50);
    expect(payload.bukkenNumbers[49]).toBe('49');
    expect(requests[0].componentType).toBe('InquiryListComponent');
  });
});

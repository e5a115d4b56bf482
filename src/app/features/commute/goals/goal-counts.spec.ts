/*
 * Drives GoalCounts by hand: each test passes successive slice states to follow and looks at which
 * questions were dispatched in between. The store is a mock, so no reducer answers a dispatch and
 * a reply exists only when the next state contains it. What follow remembers from one call to the
 * next is the thing under test, so the order of the calls within a test matters.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import type { ReachableLine } from '@app/core/model/commute';
import type { GoalSetting } from '@app/core/model/search-plan';
import { emptyGoal } from '@app/state/plan/empty-goal';
import { CoupleRepeatPlaceInitialState } from '../repeat-place/repeat-place.reducer';
import { RepeatPlaceService } from '../repeat-place/repeat-place.service';
import { GoalCounts } from './goal-counts.service';

/**
 * One code serves as CODE, VALKEN_CD and NAME of a station, so expectations can name stations by a
 * single letter.
 */
const line = (CODE: string, ...stations: string[]) =>
  ({
    CODE,
    EKI: stations.map((code) => ({ CODE: code, VALKEN_CD: code, NAME: code })),
  }) as ReachableLine;

const goal = (changes: Partial<GoalSetting>): GoalSetting => ({
  ...emptyGoal(),
  place: { LAT: '1', LON: '2' } as never,
  term: 30,
  ...changes,
});
/**
 * The number of codes given here decides how many replies must arrive before they are merged.
 */
const byTrain = (...stations: string[]) =>
  goal({ type: 'eki', goalEkiList: stations.map((valkenCd) => ({ valkenCd }) as never) });

describe('GoalCounts', () => {
  const dispatch = vi.fn();
  /** What was asked for since the last look: the action and the goal. */
  const asked = () =>
    dispatch.mock.calls
      .splice(0)
      .map(([{ type, payload }]) => `${type.split('] ')[1].slice(0, 11)} ${payload.index}`)
      .filter((text) => !text.startsWith('Init'));
  // Each call makes a new state object, but the lists passed in keep their identity, which follow
  // compares for replies and lines.
  const state = (changes: object) => ({ ...CoupleRepeatPlaceInitialState, ...changes });
  let counts: GoalCounts;

  beforeEach(() => {
    dispatch.mockReset();
    // Always an object, so no question is dropped for want of input. The real method may return
    // nothing, and then GoalCounts doesn't ask.
    const createRepeatInput = (_: unknown, stations?: unknown) => ({ stations });
    TestBed.configureTestingModule({
      providers: [
        GoalCounts,
        { provide: Store, useValue: { dispatch, selectSignal: () => () => null } },
      ],
    });
    // Only this one method is replaced. Merging replies and intersecting stations still run
    // through the real service.
    Object.assign(TestBed.inject(RepeatPlaceService), { createRepeatInput });
    counts = TestBed.inject(GoalCounts);
  });

  it('asks again only for the goal that has changed', () => {
    const goals = [goal({ type: 'walk' }), goal({ type: 'car' })];
    counts.follow(state({ goalSettingsList: goals }));
    expect(asked()).toEqual(['Get Average 0', 'Get Average 1', 'Get Average 2']);
    // The same goal objects and no lines: neither a goal nor the joint count has changed, so
    // nothing is sent.
    counts.follow(state({ goalSettingsList: goals }));
    expect(asked()).toEqual([]);
    // The emptied goal has no type, so it gets only an Init, which asked() leaves out. The joint
    // count must still be renewed for the goal that remains.
    counts.follow(state({ goalSettingsList: [goals[0], emptyGoal()] }));
    expect(asked()).toEqual(['Get Average 2']);
  });

  it('counts a train goal once the stations near it have all been answered for', () => {
    const goalSettingsList = [byTrain('X', 'Y'), emptyGoal()];
    counts.follow(state({ goalSettingsList }));
    // Two stations with two questions each, the stations within the time and the walk to the goal,
    // make four. No rooms are counted yet, as the lines are missing.
    expect(asked()).toHaveLength(4);
    const [one, two] = [[line('L', 'a')], [line('L', 'b')]];
    // One reply for two stations: merging has to wait.
    counts.follow(state({ goalSettingsList, firstEnsenList: [one] }));
    expect(asked()).toEqual([]);
    // Kept in a constant because the next state must hold the same array. A new one would count as
    // new replies and be merged again.
    const firstEnsenList = [one, two];
    counts.follow(state({ goalSettingsList, firstEnsenList }));
    expect(asked()).toEqual(['Set\u3000Station 0']);
    counts.follow(state({ goalSettingsList, firstEnsenList, firstMergeEnsenList: one }));
    expect(asked()).toEqual(['Get Average 0', 'Get Average 2']);
  });

  it('leaves only the stations that both train goals reach, and each goal its own', () => {
    const goalSettingsList = [byTrain('X'), byTrain('Y')];
    const lines = {
      firstMergeEnsenList: [line('L', 'A', 'B')],
      secondMergeEnsenList: [line('L', 'B', 'C')],
    };
    // This first call makes both goals known. Without it the next one would treat them as changed
    // and ask for their stations instead of counting on the given lines.
    counts.follow(state({ goalSettingsList }));
    counts.follow(state({ goalSettingsList, ...lines }));
    const stations = () =>
      counts
        .unionRoomEnsenList()
        .flatMap(({ EKI }) => EKI.map(({ CODE, DISABLE }) => CODE + (DISABLE ? '-' : '+')));
    // The goals share only B. A and C stay in the joined list but are marked as disabled.
    expect(stations()).toEqual(['A-', 'B+', 'C-']);
    asked();
    // The slice forgets the lines of a cleared goal only after that.
    counts.follow(state({ goalSettingsList: [goalSettingsList[0], emptyGoal()], ...lines }));
    // A can be chosen again because the marks were set on copies that joinLines made, not on the
    // lines of the goal itself.
    expect(stations()).toEqual(['A+', 'B+']);
    expect(asked()).toEqual(['Get Average 2']);
  });
});

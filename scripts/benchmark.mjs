// Prints how fast the heavy places of the app are: `npm run benchmark [-- --built]`. Tests assert no
// times, since they would fail on a busy machine; look here before and after a change.
import { chromium } from '@playwright/test';
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { findBrowser } from './browser.mjs';
import { bundle } from './bundle.mjs';
import { startServer } from './server.mjs';

if (!process.argv.includes('--built')) {
  // As small as users get it, but with the tools that tests use.
  const build = ['scripts/build.mjs', 'test', '--optimization', 'true', '--source-map', 'false'];
  const { status } = spawnSync(process.execPath, build, { stdio: 'inherit' });
  if (status) process.exit(status);
}

// As the journeys: several checkouts can measure at once, each with ports of its own.
const port = Number(process.env.JOURNEY_PORTS ?? 8800);
const ports = ['--port', `${port}`, '--app-port', `${port + 1}`];
const server = await startServer(['--app', 'dist/test', ...ports]);
const browser = await chromium.launch({
  executablePath: findBrowser(),
  args: [`--host-resolver-rules=MAP localhost:8780 127.0.0.1:${port}`],
});

/** How many times as long a phone of the middle class takes as this machine. */
const slowdown = 4;
const runs = 7;

const slowDown = async (page, rate = slowdown) => {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate });
};

const openPhone = async (rate = 1) => {
  const page = await browser.newPage({
    baseURL: `http://localhost:${port + 1}/`,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
  });
  await slowDown(page, rate);
  return page;
};

const medianIn = (times) =>
  times.sort((one, other) => one - other)[Math.floor(times.length / 2)].toFixed(0);

/** The median of several runs, each with a phone of its own. */
const medianOf = async (measure) => {
  const times = [];
  for (let run = 0; run < runs; run++) {
    const page = await openPhone(slowdown);
    times.push(await measure(page));
    await page.close();
  }
  return medianIn(times);
};

const openWorkbench = async (section) => {
  const page = await openPhone();
  await page.goto(`/#workbench/${section}`);
  return page;
};

/** The times from frame to frame while something happens on the page. */
const framesDuring = async (page, act) => {
  await page.evaluate(() => {
    const frames = (globalThis.frames_ = [performance.now()]);
    const next = (time) => frames.push(time) && requestAnimationFrame(next);
    requestAnimationFrame(next);
  });
  await act();
  const times = await page.evaluate(() => globalThis.frames_);
  return times.slice(2).map((time, index) => time - times[index + 1]);
};

/** The times from frame to frame while a finger moves the map in circles. */
const framesOfPan = async (page) => {
  const finger = await page.context().newCDPSession(page);
  const touch = (type, ...touchPoints) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 300, y: 400 });
  const frames = await framesDuring(page, async () => {
    for (let step = 0; step < 120; step++) {
      await touch('touchMove', { x: 200 + 100 * Math.cos(step / 10), y: 400 + step });
    }
  });
  await touch('touchEnd');
  return frames;
};

const print = (what, frames) => {
  const mean = frames.reduce((sum, time) => sum + time, 0) / frames.length;
  console.info(
    `${what}: ${mean.toFixed(1)} ms a frame, at worst ${Math.max(...frames).toFixed(0)}`,
  );
};

const measureMap = async () => {
  const page = await openWorkbench('map');
  const choose = (name) => page.getByRole('button', { name, exact: true }).tap();
  await page.locator('.map-view[data-idle]').waitFor();

  await choose('10,000件');
  const duration = await page.evaluate(
    () => performance.getEntriesByName('cluster', 'measure')[0].duration,
  );
  console.info(`10,000 rooms gathered in clusters: ${duration.toFixed(0)} ms`);

  await page.reload();
  await page.locator('.map-view[data-idle]').waitFor();
  await choose('1,500個');
  await page.locator('.map-marker').nth(1499).waitFor({ state: 'attached' });
  print('Panning 1,500 markers', await framesOfPan(page));
  await page.close();
};

const measurePages = async () => {
  const page = await openWorkbench('pages');
  const push = async (animation, depth) => {
    await page.getByText(`push, ${animation}`).last().tap();
    await page.getByText(`${depth}枚目の画面`).waitFor();
  };
  for (let depth = 2; depth <= 10; depth++) await push('none', depth);
  const frames = await framesDuring(page, async () => {
    await push('slide', 11);
    await page.waitForTimeout(400);
  });
  print('Page push on top of ten', frames);
  await page.close();
};

/** What the page itself measures. Asking it for the time meanwhile would take up to a quarter of it. */
const timeOf = async (page, name, act) => {
  const told = page.waitForEvent('console', (message) => message.text().startsWith(name));
  await act();
  return Number((await told).text().slice(name.length));
};

const startOf = async (page) => {
  await page.addInitScript(() => {
    const look = () => {
      const button = document.querySelector('.ion-page ion-content ion-button.hydrated');
      if (button?.offsetWidth) console.info('first button', performance.now());
      else requestAnimationFrame(look);
    };
    look();
  });
  return timeOf(page, 'first button', () => page.goto('/', { waitUntil: 'commit' }));
};

/** The first page needs no map, so a slow map service must make no difference. */
const measureStart = async () => {
  const codeOfMaps = readdirSync('dist/test').find(
    (file) =>
      file.endsWith('.js') && readFileSync(`dist/test/${file}`, 'utf8').includes('/map/names'),
  );
  for (const [answer, delay] of Object.entries({ 'at once': 0, 'after 0.5 s': 500, never: null })) {
    const time = await medianOf(async (page) => {
      await page.route(`**/${codeOfMaps}`, (route) => {
        if (delay !== null) setTimeout(() => route.continue(), delay);
      });
      return startOf(page);
    });
    console.info(`Start to the first button, maps answer ${answer}: ${time} ms (phone)`);
  }
  const { createPlan, saveBefore } = await import(await bundle('e2e/records.ts'));
  const time = await medianOf(async (page) => {
    await saveBefore(page, 'society', [createPlan('society')]);
    return startOf(page);
  });
  console.info(`The same of a returning user: ${time} ms (phone)`);
};

/** Lets the page note its long tasks; the browser counts only those over 50 ms. */
const noteTasks = (page) =>
  page.addInitScript(() => {
    globalThis.tasks_ = [];
    new PerformanceObserver((list) =>
      globalThis.tasks_.push(...list.getEntries().map(({ duration }) => duration)),
    ).observe({ type: 'longtask' });
  });

/** The longest task since the last look, or since the first tap. */
const longestTask = (page) => page.evaluate(() => Math.max(0, ...globalThis.tasks_.splice(0)));

/** From the tap of a returning user on a tab until the first `card` of the plan is there. */
const firstCardOf = async (page, { plan, tab: name, card, pause }) => {
  const { saveBefore } = await import(await bundle('e2e/records.ts'));
  await noteTasks(page);
  await page.addInitScript((card) => {
    const onTap = ({ timeStamp }) => {
      globalThis.tasks_ = [];
      const look = () => {
        if (!document.querySelector(card)) requestAnimationFrame(look);
        else console.info('first card', performance.now() - timeStamp);
      };
      look();
    };
    document.addEventListener('click', onTap, { capture: true, once: true });
  }, card);
  await saveBefore(page, 'society', [plan]);
  await page.goto('/');
  const tab = page.getByRole('navigation').getByText(name);
  await tab.waitFor();
  await page.waitForTimeout(pause);
  return timeOf(page, 'first card', () => tab.tap());
};

const firstRoomOf = async (page, pause) => {
  const { planOf } = await import(await bundle('e2e/room-cards.ts'));
  const plan = planOf('13108', '湊区');
  return firstCardOf(page, { plan, tab: 'プランの物件', card: 'room-card', pause });
};

/** A returning user's way to the rooms of the plan, and the first swipes there. */
const measureRooms = async () => {
  const { card, closeGuide } = await import(await bundle('e2e/room-cards.ts'));
  const { line, touch } = await import(await bundle('e2e/touch.ts'));
  const hurried = await medianOf((page) => firstRoomOf(page, 0));
  console.info(`First room after one tap, while the start still works: ${hurried} ms (phone)`);

  const freezes = [];
  const swipes = [];
  const first = await medianOf(async (page) => {
    const time = await firstRoomOf(page, 5000);
    freezes.push(await longestTask(page));

    await closeGuide(page);
    const { move } = await touch(page);
    for (let room = 1; room <= 5; room++) {
      // What the card before has started must have ended.
      await page.waitForTimeout(1500);
      await longestTask(page);
      await move(line({ x: 300, y: 250 }, { x: 120, y: 250 }, 8));
      await page.waitForFunction(
        (index) =>
          document.querySelector(`.swiper-slide-active[data-swiper-slide-index="${index}"]`),
        room,
      );
      swipes.push(await longestTask(page));
    }
    await card(page).waitFor();
    return time;
  });
  console.info(
    `The same a few seconds later: ${first} ms, with a freeze of ${medianIn(freezes)} ms (phone)`,
  );
  const long = swipes.filter((time) => time > 50);
  console.info(
    `Swiping: ${long.length} of ${swipes.length} cards came with a task over 50 ms, the longest of ${Math.max(...swipes).toFixed(0)} ms (phone)`,
  );
};

/** A returning user's way to as many favourites as there can be. */
const measureFavourites = async () => {
  const { planOf } = await import(await bundle('e2e/room-cards.ts'));
  const plan = planOf('13108', '湊区');
  plan.favId = Array.from({ length: 50 }, (_, index) => {
    const bukkenId = `1308${String(index + 1).padStart(5, '0')}0`;
    const shown = { type: 'town', comparsionOrder: index + 1, dropFlg: false };
    return { bukkenId, roomId: null, tatemonoId: null, updateTime: Date.now(), ...shown };
  });
  const freezes = [];
  const first = await medianOf(async (page) => {
    const wanted = { plan, tab: 'ルミナ！物件', card: 'favourite-card', pause: 5000 };
    const time = await firstCardOf(page, wanted);
    await page.locator('favourite-card').nth(49).waitFor();
    await page.waitForTimeout(3000);
    freezes.push(await longestTask(page));
    return time;
  });
  console.info(
    `50 favourites: the first card after ${first} ms, with a freeze of ${medianIn(freezes)} ms (phone)`,
  );
};

/** Scrolling through buildings of hundreds of rooms, which come ten at a time. */
const measureBuildings = async () => {
  const { planOf } = await import(await bundle('e2e/room-cards.ts'));
  const { openPage, returnWith } = await import(await bundle('e2e/records.ts'));
  const freeze = await medianOf(async (page) => {
    await noteTasks(page);
    await returnWith(page, 'society', [planOf('13111', '新都区')]);
    await openPage(page, 'BukkenListBuildComponent');
    const buildings = page.locator('building-card');
    await buildings.nth(9).waitFor();
    await page.waitForTimeout(3000);
    await longestTask(page);
    for (const count of [20, 30, 37]) {
      await page.locator('.list').evaluate((list) => list.scrollTo(0, list.scrollHeight));
      await buildings.nth(count - 1).waitFor();
      await page.waitForTimeout(2000);
    }
    return longestTask(page);
  });
  console.info(
    `Further pages of buildings with 260 rooms each: longest freeze of ${freeze} ms (phone)`,
  );
};

/** What stays behind when a user has swiped for long. */
const measureLongSwipe = async () => {
  const { card, closeGuide, openRooms, planOf, swipeTo } = await import(
    await bundle('e2e/room-cards.ts')
  );
  const page = await openPhone();
  const devTools = await page.context().newCDPSession(page);
  const megabytes = async () => {
    await devTools.send('HeapProfiler.collectGarbage');
    return ((await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6).toFixed(0);
  };
  /** What the app's code, styles and layout have taken so far, in milliseconds of the processor. */
  const work = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    const taken = metrics.filter(({ name }) => /^(Script|RecalcStyle|Layout)Duration$/.test(name));
    return taken.reduce((sum, { value }) => sum + value * 1000, 0);
  };
  await openRooms(page, planOf('13108', '湊区'));
  await card(page).waitFor();
  await closeGuide(page);
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const before = { memory: await megabytes(), work: await work() };
  let memory;
  for (let room = 20; room <= 200; room += 20) {
    await swipeTo(page, room);
    // The browser keeps the drawn pictures of the sample world for long, and grows slow with them.
    memory = await megabytes();
  }
  const each = ((await work()) - before.work) / 200;
  console.info(`Swiping through 200 rooms: ${each.toFixed(0)} ms of work for each`);
  console.info(`Memory after it: ${memory} MB, before it ${before.memory} MB`);
  await page.close();
};

/**
 * Opens a page of the app, and gives the time from a service's answer, which `change` may alter, until
 * `drawn` is there.
 */
const measureFromAnswer = async (page, name, { service, change = (reply) => reply, drawn }) => {
  const { openPage } = await import(await bundle('e2e/records.ts'));
  await page.route('**/*ApiFacade.php*', async (route) => {
    if (!route.request().postData()?.includes(service)) return route.fallback();
    // This fetch doesn't know the browser's resolver rules.
    const url = route.request().url().replace('localhost:8780', `localhost:${port}`);
    const response = await route.fetch({ url });
    // By this the browser's own record of the answer can be told from the others.
    const marks = { 'server-timing': 'measured', 'timing-allow-origin': '*' };
    return route.fulfill({
      response,
      json: change(await response.json()),
      headers: { ...response.headers(), ...marks },
    });
  });
  const duration = page.evaluate(
    (drawn) =>
      new Promise((resolve) => {
        const look = () => {
          if (!document.querySelector(drawn)) return requestAnimationFrame(look);
          const answer = performance
            .getEntriesByType('resource')
            .find(({ serverTiming }) => serverTiming.some(({ name }) => name === 'measured'));
          return resolve(performance.now() - answer.responseEnd);
        };
        look();
      }),
    drawn,
  );
  await openPage(page, name);
  return duration;
};

/** The map of all rooms, from the server's answer until the pins stand there in clusters. */
const measureRoomMap = async () => {
  const { createPlan, returnWith } = await import(await bundle('e2e/records.ts'));
  const page = await openPhone();
  await returnWith(page, 'society', [createPlan('society')]);
  const duration = await measureFromAnswer(page, 'BukkenListMapComponent', {
    service: 'mapIconListService',
    change: (reply) => {
      reply.data.main.menu.mapicon_list.mapicon = Array.from({ length: 10_000 }, (_, index) => ({
        id: `${index}`,
        lat: `${35.5 + (index % 100) / 300}`,
        lon: `${139.5 + Math.floor(index / 100) / 250}`,
        count: '1',
      }));
      return reply;
    },
    drawn: '.map-cluster:not([hidden])',
  });
  console.info(`10,000 pins in clusters, from the server's answer on: ${duration.toFixed(0)} ms`);
  await page.locator('map-guide').tap();
  await page.locator('map-guide').waitFor({ state: 'detached' });
  print('Panning them', await framesOfPan(page));
  await page.close();
};

/** The map of a city whose houses have hundreds of rooms each, until the first pin stands there. */
const measureHugeHouses = async () => {
  const { openPage, returnWith } = await import(await bundle('e2e/records.ts'));
  const { planOf } = await import(await bundle('e2e/room-cards.ts'));
  const freezes = [];
  const time = await medianOf(async (page) => {
    await noteTasks(page);
    await returnWith(page, 'society', [planOf('13111', '新都区')]);
    await page.locator('my-page').waitFor();
    await page.waitForTimeout(3000);
    await longestTask(page);
    const opened = performance.now();
    await openPage(page, 'BukkenListMapComponent');
    await page.locator('.map-cluster:not([hidden])').first().waitFor();
    const duration = performance.now() - opened;
    // The list of its best matches may come later.
    await page.waitForTimeout(3000);
    freezes.push(await longestTask(page));
    return duration;
  });
  console.info(
    `The map of a city of huge houses: first pin after ${time} ms, with a freeze of ${medianIn(freezes)} ms (phone)`,
  );
};

/** The map of what two goals allow, from the answer about one until its area and the stations stand. */
const measureReachableArea = async () => {
  const { createPlan, returnWith } = await import(await bundle('e2e/records.ts'));
  const { dispatch } = await import(await bundle('e2e/store-tools.ts'));
  const page = await openPhone();
  const place = { NAME: '見本大学', KEN: '13', LAT: '35.68', LON: '139.72' };
  const goal = { place, term: 60, time: '60', rideChangeCount: null, ekiList: [], scale: 16 };
  const goalSettingsList = [
    { ...goal, type: 'eki' },
    { ...goal, type: 'bicycle' },
  ];
  const EKI = Array.from({ length: 50 }, (_, index) => {
    const [LAT, LON] = [`${35.67 + (index % 7) / 400}`, `${139.71 + Math.floor(index / 7) / 400}`];
    const code = `${index}`;
    const position = { LAT, LON, VAL_AVERAGE_LAT: LAT, VAL_AVERAGE_LON: LON };
    return { CODE: code, VALKEN_CD: code, NAME: code, ENSEN_CD: '1', ROOM_COUNT: '1', ...position };
  });
  const ensenList = [{ CODE: '1', NAME: '見本線', COLOR_CD: '#2e8b57', EKI }];
  await returnWith(page, 'society', [createPlan('society')]);
  await page.locator('my-page').waitFor();
  const tell = (type, payload) => dispatch(page, { type: `[CoupleRepeatPlace] ${type}`, payload });
  await tell('Set Goal Settings List', { goalSettingsList });
  await tell('SET Station With Time', { ensenList });
  const duration = await measureFromAnswer(page, 'RepeatPlaceEndTermTimeComponent', {
    service: 'rangeSearchService',
    drawn:
      '[app-repeat-place-end-term-time]:has(path[style*="163, 226, 127"]) station-lines summary',
  });
  console.info(
    `The reach of two goals with 50 stations, from the server's answer on: ${duration.toFixed(0)} ms`,
  );
  await page.close();
};

/** From the tap on a card until the room's own page shows what people look at first. */
const measureDetail = async () => {
  const { card, openRooms, planOf } = await import(await bundle('e2e/room-cards.ts'));
  const page = await openPhone();
  await openRooms(page, planOf('13108', '湊区'));
  await page.locator('display-guide').tap();
  const seen = page.evaluate(
    () =>
      new Promise((resolve) => {
        const look = (tapped, rent) => {
          const isThere = rent || document.querySelector('room-overview .amount');
          const time = rent ?? (isThere ? performance.now() - tapped : undefined);
          const picture = document.querySelector('room-pictures .swiper-slide img');
          if (picture?.naturalWidth) resolve({ rent: time, picture: performance.now() - tapped });
          else requestAnimationFrame(() => look(tapped, time));
        };
        document.addEventListener('click', () => look(performance.now()), { once: true });
      }),
  );
  await card(page).locator('.building__name').tap();
  const { rent, picture } = await seen;
  console.info(
    `A room opened from its card: rent after ${rent.toFixed(0)} ms, first picture after ${picture.toFixed(0)} ms`,
  );
  await page.close();
};

/** A returning user's way to as many inquiries as their list shows. */
const measureInquiries = async () => {
  const { createPlan, saveBefore } = await import(await bundle('e2e/records.ts'));
  const inquiries = Array.from({ length: 50 }, (_, index) => {
    const bukkenId = `1306${String(index + 1).padStart(5, '0')}0`;
    return { appType: 'society', bukkenId, date: Date.now() };
  });
  const record = JSON.stringify({ version: 'V1', data: JSON.stringify(inquiries) });
  const time = await medianOf(async (page) => {
    await saveBefore(page, 'society', [createPlan('society')]);
    await page.addInitScript((record) => {
      localStorage.setItem('InquiryList', record);
      const onTap = ({ timeStamp }) => {
        const look = () => {
          if (!document.querySelector('app-inquiry-list-box')) requestAnimationFrame(look);
          else console.info('first inquiry', performance.now() - timeStamp);
        };
        look();
      };
      document.addEventListener('click', onTap, { capture: true, once: true });
    }, record);
    await page.goto('/');
    const link = page.locator('my-page').getByText('問い合わせ済').filter({ visible: true });
    await link.first().waitFor();
    await page.waitForTimeout(5000);
    return timeOf(page, 'first inquiry', () => link.first().tap());
  });
  console.info(`50 inquiries: the first after ${time} ms (phone)`);
};

/** A talk of 1,000 messages: read from its end to its beginning, then written into. */
const measureTalk = async () => {
  const { createPlan, returnWith } = await import(await bundle('e2e/records.ts'));
  const page = await openPhone();
  await returnWith(page, 'couple', [createPlan('couple')]);
  await page.locator('my-page').waitFor();
  await page.evaluate(() => handleOpenURL('kivoracouple://coupling?coupleId=t-hana'));
  const inDialog = (name) => page.locator('app-dialog').getByRole('button', { name, exact: true });
  await page.getByText('利用規約を確認しました。').tap();
  await inDialog('利用規約に同意して進む').tap();
  await page.getByRole('textbox', { name: 'あなたの名前' }).fill('花子');
  await page.getByText('ペアリングする', { exact: true }).tap();
  await inDialog('O K').tap();

  // The partner has a talk of 120 messages already, and goes on while the app is closed.
  await page.goto('about:blank');
  const propertyNo = '1301000010';
  for (let number = 120; number < 1000; number++) {
    const order = { partner: 'say', propertyNo, text: `${number}番目のメッセージ` };
    const switches = `http://localhost:${port}/__control`;
    await fetch(switches, { method: 'POST', body: JSON.stringify(order) });
  }
  await page.goto('/');
  await page.locator('my-page').waitFor();
  await page.evaluate((bukkenNo) => {
    const { navigator } = [...document.querySelectorAll('app-navigator')].at(-1);
    globalThis.opened_ = performance.now();
    void navigator.pushPage('BukkenDetailCommonComponent', { data: { bukkenNo, talk: true } });
  }, propertyNo);
  await page.locator('app-talk-message-container').nth(49).waitFor();
  const opened = await page.evaluate(() => performance.now() - globalThis.opened_);
  console.info(`A talk of 1,000 messages opens in ${opened.toFixed(0)} ms`);

  await inDialog('閉じる').tap();
  await page.getByText('ここからトークができます').tap();
  await page.getByText('画像ボタンを押すと').tap();
  const frames = await framesDuring(page, () =>
    page.locator('app-talk .scroller').evaluate(async (scroller) => {
      while (!document.querySelector('app-talk-start-notification')) {
        scroller.scrollBy(0, -200);
        await new Promise(requestAnimationFrame);
      }
    }),
  );
  print('Scrolling back to its beginning', frames);
  const field = page.getByRole('textbox', { name: 'メッセージ' });
  await field.focus();
  await slowDown(page);
  await page.evaluate(() => {
    globalThis.letters_ = [];
    const onKey = ({ timeStamp }) =>
      requestAnimationFrame(() =>
        setTimeout(() => globalThis.letters_.push(performance.now() - timeStamp)),
      );
    document.addEventListener('keydown', onKey, { capture: true });
  });
  for (let letter = 0; letter < 30; letter++) {
    await page.keyboard.press('a');
    await page.waitForTimeout(100);
  }
  const letters = await page.evaluate(() => globalThis.letters_);
  console.info(
    `A letter typed below all of them: ${medianIn(letters)} ms until it's drawn (phone)`,
  );
  await page.close();
};

try {
  await measureStart();
  await measureRooms();
  await measureFavourites();
  await measureBuildings();
  await measureLongSwipe();
  await measureDetail();
  await measureMap();
  await measureRoomMap();
  await measureHugeHouses();
  await measureReachableArea();
  await measurePages();
  await measureInquiries();
  await measureTalk();
} finally {
  await browser.close();
  server.kill();
}

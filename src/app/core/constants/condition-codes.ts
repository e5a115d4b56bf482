/**
 * What the codes of search conditions mean. The app's condition tables (labels, choices of each
 * mode) and the local server, which compares rooms with them, both take the codes from here, so
 * that the two stay in step.
 */
export interface CodedChoice {
  readonly code: string;
  readonly name: string;
}

/** A code that stands for an upper limit; "none" is a limit that everything keeps. */
export interface CodedLimit {
  readonly code: string;
  readonly limit: number;
}

/** A value that can be chosen as lower and as upper limit, with a code for each. */
export interface CodedBound {
  readonly value: number;
  readonly from?: string;
  readonly to?: string;
}

/** Floor plans. */
export const madoriCodes: readonly CodedChoice[] = [
  { code: 'km002', name: '1R' },
  { code: 'km003', name: '1K' },
  { code: 'km004', name: '1DK' },
  { code: 'km005', name: '1LDK' },
  { code: 'km008', name: '2K' },
  { code: 'km009', name: '2DK' },
  { code: 'km010', name: '2LDK' },
  { code: 'km013', name: '3K' },
  { code: 'km014', name: '3DK' },
  { code: 'km015', name: '3LDK' },
  { code: 'km018', name: '4K' },
  { code: 'km019', name: '4DK' },
  { code: 'km021', name: '4LDK以上' },
];

/** Minutes on foot to the nearest station. */
export const ekitohoCodes: readonly CodedLimit[] = [
  { code: 'ke001', limit: Infinity },
  { code: 'ke002', limit: 3 },
  { code: 'ke003', limit: 5 },
  { code: 'ke101', limit: 7 },
  { code: 'ke004', limit: 10 },
  { code: 'ke005', limit: 15 },
  { code: 'ke006', limit: 20 },
];

/** Age of the building in years; 0 is a new one. */
export const chikunensuCodes: readonly CodedLimit[] = [
  { code: 'kn001', limit: Infinity },
  { code: 'kn002', limit: 0 },
  { code: 'kn003', limit: 3 },
  { code: 'kn004', limit: 5 },
  { code: 'kn005', limit: 10 },
  { code: 'kn006', limit: 15 },
  { code: 'kn007', limit: 20 },
  { code: 'kn021', limit: 25 },
  { code: 'kn022', limit: 30 },
  { code: 'kn023', limit: 35 },
  { code: 'kn024', limit: 40 },
];

/** Kinds of building. */
export const shumokuCodes: readonly CodedChoice[] = [
  { code: 'kb001', name: 'アパート' },
  { code: 'kb002', name: 'マンション' },
  { code: 'kb003', name: '一戸建て' },
];

/** Structures of the building, in the order on screen. */
export const tatekouzouCodes: readonly CodedChoice[] = [
  { code: 'kh003', name: '木造' },
  { code: 'kh002', name: '鉄骨系' },
  { code: 'kh001', name: '鉄筋系' },
  { code: 'kh004', name: 'その他' },
];

/** Floor area in square metres. */
export const mensekiCodes: readonly CodedBound[] = [
  { value: 0, from: 'kt040' },
  { value: 15, from: 'kt351', to: 'kt376' },
  { value: 16, from: 'kt352', to: 'kt377' },
  { value: 17, from: 'kt353', to: 'kt378' },
  { value: 18, from: 'kt354', to: 'kt379' },
  { value: 19, from: 'kt355', to: 'kt380' },
  { value: 20, from: 'kt041', to: 'kt070' },
  { value: 21, from: 'kt356', to: 'kt381' },
  { value: 22, from: 'kt357', to: 'kt382' },
  { value: 23, from: 'kt058', to: 'kt088' },
  { value: 24, from: 'kt358', to: 'kt383' },
  { value: 25, from: 'kt042', to: 'kt071' },
  { value: 26, from: 'kt359', to: 'kt384' },
  { value: 27, from: 'kt360', to: 'kt385' },
  { value: 28, from: 'kt361', to: 'kt386' },
  { value: 29, from: 'kt362', to: 'kt387' },
  { value: 30, from: 'kt043', to: 'kt072' },
  { value: 35, from: 'kt044', to: 'kt073' },
  { value: 36, from: 'kt436', to: 'kt536' },
  { value: 37, from: 'kt437', to: 'kt537' },
  { value: 38, from: 'kt438', to: 'kt538' },
  { value: 39, from: 'kt439', to: 'kt539' },
  { value: 40, from: 'kt045', to: 'kt074' },
  { value: 41, from: 'kt441', to: 'kt541' },
  { value: 42, from: 'kt442', to: 'kt542' },
  { value: 43, from: 'kt443', to: 'kt543' },
  { value: 44, from: 'kt444', to: 'kt544' },
  { value: 45, from: 'kt046', to: 'kt075' },
  { value: 46, from: 'kt446', to: 'kt546' },
  { value: 47, from: 'kt447', to: 'kt547' },
  { value: 48, from: 'kt448', to: 'kt548' },
  { value: 49, from: 'kt449', to: 'kt549' },
  { value: 50, from: 'kt047', to: 'kt076' },
  { value: 51, from: 'kt451', to: 'kt551' },
  { value: 52, from: 'kt452', to: 'kt552' },
  { value: 53, from: 'kt453', to: 'kt553' },
  { value: 54, from: 'kt454', to: 'kt554' },
  { value: 55, from: 'kt048', to: 'kt077' },
  { value: 60, from: 'kt049', to: 'kt078' },
  { value: 65, from: 'kt050', to: 'kt079' },
  { value: 70, from: 'kt051', to: 'kt080' },
  { value: 75, from: 'kt052', to: 'kt081' },
  { value: 80, from: 'kt053', to: 'kt082' },
  { value: Infinity, to: 'kt087' },
];

/** Monthly rent in yen. An upper limit of 340,000 stands for none. */
export const priceCodes: readonly CodedBound[] = [
  { value: 0, from: 'kc001' },
  { value: 20_000, from: 'kc041', to: 'kc141' },
  { value: 25_000, from: 'kc042', to: 'kc142' },
  { value: 30_000, from: 'kc002', to: 'kc101' },
  { value: 35_000, from: 'kc003', to: 'kc102' },
  { value: 40_000, from: 'kc004', to: 'kc103' },
  { value: 45_000, from: 'kc005', to: 'kc104' },
  { value: 50_000, from: 'kc006', to: 'kc105' },
  { value: 55_000, from: 'kc007', to: 'kc106' },
  { value: 60_000, from: 'kc008', to: 'kc107' },
  { value: 65_000, from: 'kc009', to: 'kc108' },
  { value: 70_000, from: 'kc010', to: 'kc109' },
  { value: 75_000, from: 'kc011', to: 'kc110' },
  { value: 80_000, from: 'kc012', to: 'kc111' },
  { value: 85_000, from: 'kc013', to: 'kc112' },
  { value: 90_000, from: 'kc014', to: 'kc113' },
  { value: 95_000, from: 'kc015', to: 'kc114' },
  { value: 100_000, from: 'kc016', to: 'kc115' },
  { value: 105_000, from: 'kc017', to: 'kc116' },
  { value: 110_000, from: 'kc018', to: 'kc117' },
  { value: 115_000, from: 'kc019', to: 'kc118' },
  { value: 120_000, from: 'kc020', to: 'kc119' },
  { value: 125_000, from: 'kc021', to: 'kc120' },
  { value: 130_000, from: 'kc022', to: 'kc121' },
  { value: 135_000, from: 'kc023', to: 'kc122' },
  { value: 140_000, from: 'kc024', to: 'kc123' },
  { value: 145_000, from: 'kc025', to: 'kc124' },
  { value: 150_000, from: 'kc026', to: 'kc125' },
  { value: 155_000, from: 'kc027', to: 'kc126' },
  { value: 160_000, from: 'kc028', to: 'kc127' },
  { value: 165_000, from: 'kc029', to: 'kc128' },
  { value: 170_000, from: 'kc030', to: 'kc129' },
  { value: 175_000, from: 'kc031', to: 'kc130' },
  { value: 180_000, from: 'kc032', to: 'kc131' },
  { value: 185_000, from: 'kc033', to: 'kc132' },
  { value: 190_000, from: 'kc034', to: 'kc133' },
  { value: 195_000, from: 'kc051', to: 'kc151' },
  { value: 200_000, from: 'kc035', to: 'kc134' },
  { value: 205_000, from: 'kc064', to: 'kc164' },
  { value: 210_000, from: 'kc052', to: 'kc152' },
  { value: 215_000, from: 'kc065', to: 'kc165' },
  { value: 220_000, from: 'kc053', to: 'kc153' },
  { value: 225_000, from: 'kc066', to: 'kc166' },
  { value: 230_000, from: 'kc054', to: 'kc154' },
  { value: 235_000, from: 'kc067', to: 'kc167' },
  { value: 240_000, from: 'kc055', to: 'kc155' },
  { value: 245_000, from: 'kc068', to: 'kc168' },
  { value: 250_000, from: 'kc056', to: 'kc156' },
  { value: 255_000, from: 'kc069', to: 'kc169' },
  { value: 260_000, from: 'kc057', to: 'kc157' },
  { value: 265_000, from: 'kc070', to: 'kc170' },
  { value: 270_000, from: 'kc058', to: 'kc158' },
  { value: 275_000, from: 'kc071', to: 'kc171' },
  { value: 280_000, from: 'kc059', to: 'kc159' },
  { value: 285_000, from: 'kc072', to: 'kc172' },
  { value: 290_000, from: 'kc060', to: 'kc160' },
  { value: 295_000, from: 'kc073', to: 'kc173' },
  { value: 300_000, from: 'kc036', to: 'kc135' },
  { value: 340_000, to: 'kc138' },
];

/** The rent limits count the management fee too. */
export const feeIncludedCode = 'kc201';

/** The preferences, in the order in which every screen and service lists them. */
export const kodawariList = [
  { code: 'O39', name: 'スーパーからの近さ(400m以内)' },
  { code: 'O40', name: 'コンビニからの近さ(400m以内)' },
  { code: 'B01', name: 'バス・トイレ別' },
  { code: 'B06', name: '温水洗浄便座' },
  { code: 'B15', name: '洗面所独立' },
  { code: 'E23', name: '室内洗濯機置き場' },
  { code: 'B03', name: '浴室乾燥機' },
  { code: 'K18', name: '2口以上コンロ' },
  { code: 'P02', name: '2階以上' },
  { code: 'S01', name: 'オートロック' },
  { code: 'S02', name: 'モニタ付インターホン' },
  { code: 'O25', name: '都市ガス' },
  { code: 'O03', name: 'フローリング' },
  { code: 'A01', name: 'エアコン' },
  { code: 'I14', name: '収納スペース' },
  { code: 'T11', name: 'インターネット無料' },
  { code: 'S03', name: '宅配ボックス' },
  { code: 'D14', name: '南向き' },
  { code: 'C08', name: 'ペット相談' },
  { code: 'C09', name: '楽器相談' },
  { code: 'C32', name: '常時ゴミ出し可能' },
  { code: 'O23', name: '駐輪場' },
  { code: 'O51', name: 'バイク置き場' },
  { code: 'O20', name: '駐車場(近隣含む)' },
  { code: 'O41', name: 'スーパーからの近さ(800m以内)' },
] as const satisfies readonly CodedChoice[];

export type PreferenceCode = (typeof kodawariList)[number]['code'];

/** The two distances to a supermarket are one preference for the user, under the code of the nearer. */
export type PreferenceRowCode = Exclude<PreferenceCode, 'O41'>;

/** The basic conditions of a plan, as they are named to the server. */
export type BasicConditionCode =
  'MADORI' | 'EKITOHO' | 'CHIKUNENSU' | 'MENSEKIFROM' | 'MENSEKITO' | 'SHUMOKU' | 'TATEKOUZOU';

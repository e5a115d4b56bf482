/**
 * The questionnaire's answers. A working adult's choices count from 0 and a student's from 1; a
 * question without an answer is null. Questions with several answers hold one mark for each.
 */
export interface PlanningCheck {
  // Working adults

  /** Friends come often, holidays at home, irregular hours, work at home. */
  lifeStyle: boolean[];
  /** How much the user owns. */
  buget: number | null;
  pet: number | null;
  /** Size of the living room. */
  imaSize: number | null;
  /** Buys and sells online. */
  useSales: number | null;
  wash: number | null;
  security: number | null;
  chikunen: number | null;
  /** Bicycle, motorbike, car. */
  bike: boolean[];
  /** Kitchen apart from the room, bath apart from the toilet. */
  madori: boolean[];
  /** Indoor washing machine, separate washstand, warm-water toilet seat, wooden floor. */
  other: boolean[];

  // Students

  cookType: number | null;
  securityType: number | null;
  roomSizeType: number | null;
  soundproofType: number | null;
  unitBusType: number | null;
  roomWashingType: boolean;
  spaceType: boolean;
  deliveryBoxType: boolean;
  washRoomType: boolean;
  convenienceStoreType: boolean;
  internetType: boolean;
}

type FieldOf<Answer> = {
  [Field in keyof PlanningCheck]: PlanningCheck[Field] extends Answer ? Field : never;
}[keyof PlanningCheck];

/** Questions with one answer, with several, and the boxes that students tick. */
export type ChoiceField = FieldOf<number | null>;
export type ChecksField = FieldOf<boolean[]>;
export type BoxField = FieldOf<boolean>;

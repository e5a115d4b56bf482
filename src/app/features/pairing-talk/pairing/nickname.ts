/** What a nickname shows of itself on the partner's screen. */
export const nicknameLength = 5;

export interface NicknameError {
  kind: 'empty' | 'length';
  message: string;
}

/** Why a nickname can't be used; nothing when it can. Blanks around it don't count. */
export function checkNickname(name: string): NicknameError | undefined {
  const { length } = name.trim();
  if (!length) return { kind: 'empty', message: '空白のみの名前は登録できません。' };
  if (length > nicknameLength) {
    return { kind: 'length', message: `${nicknameLength}文字以内で入力してください。` };
  }
  return undefined;
}

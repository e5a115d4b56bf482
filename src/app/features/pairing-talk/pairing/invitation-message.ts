export interface InvitationFields {
  /** The inviter's nickname. */
  name: string;
  /** Until when the invitation can be accepted. */
  date: string;
  invitationUrl: string;
  /** The service that leads to the right store and counts the installations. */
  installLinkHost: string;
}

export const invitationMessage = ({
  name,
  date,
  invitationUrl,
  installLinkHost,
}: InvitationFields): string => `\
${name}さんから、キヴォラのお部屋探しアプリへの招待が届いています。
アプリをつないで、お部屋を探しましょう！

簡単2ステップでペアリング完了！

【手順①】
下記のURLをタップして、アプリをインストールしてください。
（アプリをインストールしている方は手順②へ）

https://${installLinkHost}/b8qw3nt?campaign=kivora_sp&adgroupe=sms

【手順②】
下記のURLをタップして、アプリ画面の「ペアリングする」をタップすれば、ペアリング完了です！
${invitationUrl}
有効期限 ${date}

本メッセージにお心当たりのない方は、大変お手数ですが本メッセージの破棄をお願いいたします。`;

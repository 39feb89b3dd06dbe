/*
 * Shows another player's message by overriding two steps of SelfChatMsgItem: Init fills in the
 * sender's portrait, name and tag, and DressBy picks the medal's values for the opposite side. The
 * base runs both from ScrollCellContent after it has set `message` and `chatType`, which they may
 * therefore read. A tap on the portrait stores the words in ChatReportData and then asks for the
 * sender's card.
 */
#include "features/chat/bubbles/OtherChatMsgItem.h"

#include "battle/BattleViewManager.h"
#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "features/chat/bans/ChatReportData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/friends/FriendData.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "tables/TableChatConfig.h"
#include "tables/TableMedalChat.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<OtherChatMsgItem> otherChatMsgItemEntry{"OtherChatMsgItem",
                                                     {{"ScrollCellContent", &OtherChatMsgItem::ScrollCellContent}}};

// Rests on the order of ChatType: kinds before Contacter count as channels, so a new value must go
// on the right side of it.
static bool IsChannel(ChatType type) { return type < ChatType::Contacter; }

// Somebody who is not known any more has spoken all the same.
void OtherChatMsgItem::Init() {
  // These defaults stand if the sender is not found: no portrait, no name, no identity and not a
  // friend.
  std::string_view icon, name;
  int identityId = 0;
  bool isFriend = false;
  if (IsChannel(chatType)) {
    if (const auto* sender = ChatMsgData::GetChatMsgData().GetChannelPlayerDataById(message->PlayerId)) {
      icon = sender->Icon, name = sender->Name, identityId = sender->IdentityId;
    }
  } else if (const auto* sender = FriendData::GetContacter(message->PlayerId)) {
    icon = sender->Friend->playerIcon, name = sender->Friend->playerName;
    identityId = sender->Friend->identity ? std::to_underlying(sender->Friend->identity->type) : 0;
    isFriend = sender->IsFriend();
  }
  ShowFace(*HeadIcon, icon);
  NameText = fmt::format("{}{}", GameInterface::GetIdentityStr(identityId), name);
  // Set for each message, as the cell may have shown another kind of chat before.
  ClickBtn->SetInteractable(IsChannel(chatType) && message->PlayerId != Me().playerId);
  ShowTag(isFriend);
}

void OtherChatMsgItem::ShowTag(bool isFriend) {
  // Only kinds up to Chanel_Battle are looked up by their number; without a row the tests below
  // choose the tag.
  const auto* row =
      chatType <= ChatType::Chanel_Battle ? tableChatConfigDao.GetById(std::to_underlying(chatType)) : nullptr;
  if (row) {
    IdentityGSK = row->channelPic;
  } else if (chatType == ChatType::Chanel_UF_Self) {
    const bool isBlue = UnionFightBattleCtrl::Instance().SelfCamp == msg::USFCampType::USF_CAMP_BLUE;
    IdentityGSK = isBlue ? "UI_gonghui_war_item_lanfang" : "UI_gonghui_war_item_hongfang";
  } else {
    IdentityGSK = isFriend ? "UI_haoyou_item_biaoqian" : "UI_haoyou_item_biaoqian_linshi";
  }
}

SelfChatMsgItem::Dress OtherChatMsgItem::DressBy(const TableMedalChat& medal) const {
  // The effects keep the order of the base, which pairs them with its anchors by index. `effectID`
  // is the same for both sides.
  return {
      medal.chatIconEnemy,
      {medal.leftTopOpposite, medal.rightTopOpposite, medal.leftBottomOpposite, medal.rightBottomOpposite,
       medal.effectID},
      {float(medal.oppositeLeft), float(medal.oppositeRight), float(medal.oppositeTop), float(medal.oppositeBottom)}};
}

// A report from the card quotes what was said.
void OtherChatMsgItem::OnClickHeadIcon() {
  // Refused before anything is quoted, so an earlier quote stays as it was.
  if (BattleViewManager::enabled()) return Tip(T("chat_in_battle3"));
  const auto* words = dynamic_cast<const TextChatMsg*>(message.get());
  // A message that is no TextChatMsg stores an empty quote, so words from an earlier tap are not
  // taken for this one.
  ChatReportData::GetChatReportData().Quote(message->PlayerId, words ? words->Content : "");
  CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, message->PlayerId,
                                       {.tabType = FriendTabOpenType::MainSceneClickHero});
}

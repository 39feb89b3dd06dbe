/*
 * Draws one row for a player, who may be a contact in a group or a recent list, an applicant or a
 * search result. The three Init methods each go through RefreshCommon first, which stores type,
 * ids and callback and hides the optional parts, and then show what their kind needs. The stored
 * type later decides what a click on the row does and which operations the menu offers. Contacts
 * are looked up in FriendData again at each click, so the menu follows their present relation.
 */
#include "features/friends/rows/ContacterItem.h"

#include "base/Text.h"
#include "battle/BattleViewManager.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/friends/boxes/ContacterOperate.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/gifts/FriendInfoPage.h"
#include "features/friends/rows/LastSeen.h"
#include "features/partners/PartnerData.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

using Kind = ContactItemType;

static Class<ContacterItem> contacterItemEntry{"ContacterItem"};

// Registered once for the row; the event names no player, so the row reads the hearts for
// whichever playerId it holds then.
void ContacterItem::OnCreate() { On(CommonEvent::ON_FRIEND_VALUE_CHANGE, &ContacterItem::RefreshFriendValue); }

void ContacterItem::RefreshCommon(ContactItemType newType, int server, int64_t player, Clicked clicked) {
  type = newType;
  serverId = server;
  playerId = player;
  clickAction = std::move(clicked);
  // These two kinds are answered with a button of their own, which takes the place of the one on
  // the right.
  const bool isApplicant = type == Kind::ApplyFriend || type == Kind::SerachContact;
  AnswerBtn.SetActive(isApplicant);
  RightBtn.SetActive(!isApplicant);
  hideIcon.SetActive(type == Kind::Contacter &&
                     SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Partner));
  KuafuGO.SetActive(type != Kind::SerachContact && serverId != Me().serverId);
  // A row may have shown somebody else before, so the marks are cleared here, and Init turns on
  // again those that apply.
  for (const auto* part : {&RedPoint, &SelectedObject, &VipKFGO}) part->SetActive(false);
  for (const auto* part : {&InteractText, &lastLoginTime}) part->SetActive(false);
  RefreshFriendValue();
}

void ContacterItem::RefreshHead(const std::string& name, std::string_view icon, int level, bool isOnline) {
  ShowFace(*HeadIcon, icon);
  NameText = name;
  LevelText = level;
  onlineState.SetActive(isOnline);
}

void ContacterItem::RefreshFriendValue() { hearts = PartnerData::GetCurSliderId(playerId); }

static std::string_view InteractionOf(int interaction) {
  static constexpr std::string_view keys[] = {"INTERACT_ZUDUI", "INTERACT_CAI1CAI", "INTERACT_DIANZAN",
                                              "INTERACT_TESSALYHUIFU", "INTERACT_SONGHUA"};
  // A number that has no key here gives an empty text instead of a lookup.
  const auto* key = At(keys, interaction);
  return key ? *key : "";
}

void ContacterItem::Init(ContactItemType newType, int64_t player, Clicked clickBgAction, bool isSelected) {
  const ::Contacter* contacter = FriendData::GetContacter(player);
  // An unknown player leaves the row as it was, with its earlier ids and callback.
  if (!contacter) return;
  const msg::FriendInfo& info = *contacter->Friend;
  // Has to come before the rest: it sets the type that is tested below and hides parts that are
  // then shown again.
  RefreshCommon(newType, info.serverId, player, std::move(clickBgAction));
  RefreshHead(std::string(info.playerName), info.playerIcon, info.playerLevel, info.onlineState);
  if (type == Kind::RecentInteract) {
    const auto key = InteractionOf(info.customFriendInfo->lastInteraction);
    InteractText = key.empty() ? "" : T(key);
    InteractText.SetActive(true);
  }
  lastLoginTime = LastSeen(info.lastLoginTime);
  // When somebody was last seen matters only while they are offline, and a recent interaction
  // shows what was done instead.
  lastLoginTime.SetActive(!info.onlineState && type != Kind::RecentInteract);
  RedPoint.SetActive(contacter->UnreadChatMsg && !isSelected);  // what is open is being read
  VipKFGO.SetActive(contacter->IsVipKF());
  // Overrides RefreshCommon, which shows this button for contacts: the customer service gets none.
  RightBtn.SetActive(!contacter->IsVipKF());
  SelectedObject.SetActive(isSelected);
}

void ContacterItem::RefreshApplicant(const msg::ContacterApplyInfo& player, const std::string& name,
                                     const char* answer) {
  RefreshHead(name, player.playerIcon, player.playerLevel, player.onlineState);
  AnswerBtn = T(answer);
}

void ContacterItem::InitApply(const msg::ContacterApplyInfo& applicant, Clicked accept) {
  RefreshCommon(Kind::ApplyFriend, applicant.serverId, applicant.playerId, std::move(accept));
  RefreshApplicant(applicant, std::string(applicant.playerName), "Friend_Accept");
}

void ContacterItem::InitSearch(const msg::ContacterApplyInfo& found, const std::string& keyWord, Clicked apply) {
  RefreshCommon(Kind::SerachContact, found.serverId, found.playerId, std::move(apply));
  std::string name(found.playerName);
  // The key word goes through the same cleaning as names do elsewhere, so what is sought here may
  // differ from what was typed.
  const std::string sought = ChatMarkup::OfName(keyWord);
  // Colours the match: seeking "bel" marks the end of "Annabel". An empty key word has nothing to
  // mark.
  if (!sought.empty()) name = text::Replace(name, sought, fmt::format("<color=#ba5714>{}</color>", sought));
  const bool hasApplied = found.customContacterApplyInfo && found.customContacterApplyInfo->hasApply;
  RefreshApplicant(found, name, hasApplied ? "Friend_Asked" : "Friend_Add");
  // Who is a friend already cannot be asked again. This reads the playerId that RefreshCommon has
  // just set.
  AnswerBtn->SetInteractable(!FriendData::IsFriend(playerId));
}

int ContacterItem::GetOperateType() const {
  using namespace OperateType;
  constexpr int always = SendChatMessge | ViewTeam | InviteToTeam | ApplyToTeam | Report;
  // Only the two recent lists can forget a player; in other rows this adds no bit.
  const int forgets = type == Kind::RecentContact    ? DelRecentContact
                      : type == Kind::RecentInteract ? DelRecentInteract
                                                     : 0;
  const ::Contacter* contacter = FriendData::GetContacter(playerId);
  // Somebody met only in a recent list may not be a known contact, and is offered friendship like
  // a stranger.
  if (!contacter) return always | forgets | OperateType::AddFriend | AddBlackList;
  // In a group those that are no friends any more stand among their own kind; elsewhere a friend is one first.
  if (type != Kind::Contacter && contacter->IsFriend()) return always | forgets | DelFriend | AddBlackList | HomeLand;
  // The order decides: who is both on the blacklist and an enemy is offered only the removal from
  // the blacklist. An enemy in the recent chats gets the common bits, DelRecentContact, DelEnemy
  // and AddBlackList.
  if (contacter->IsInBlackList()) return always | forgets | DelBlackList;
  if (contacter->IsInEnemy()) return always | forgets | DelEnemy | AddBlackList;
  // What is left in a group counts as a friend. No forgets here, as it is 0 for this type.
  if (type == Kind::Contacter) return always | DelFriend | AddBlackList | HomeLand;
  return always | forgets | OperateType::AddFriend | AddBlackList;
}

void ContacterItem::OnPopOperateUIClick() {
  // The menu stays shut during a battle; the row's own click is not held back by this.
  if (BattleViewManager::enabled()) return Tip(T("chat_in_battle3"));
  OpenPage<ContacterOperate>({.operateType = GetOperateType(), .playerId = playerId, .sendMessage = clickAction});
}

void ContacterItem::OnBackgroudBtnClick() {
  // Applicants and search results have no chat to open, so a click beside the button does nothing.
  if (type == Kind::ApplyFriend || type == Kind::SerachContact) return;
  auto& data = FriendData::GetFriendData();
  const ::Contacter* contacter = FriendData::GetContacter(playerId);
  if (contacter && contacter->UnreadChatMsg) {
    // The shared data is cleared as well as the dot, or the next Init would show the dot again.
    // Both happen before the callback runs.
    data.SetUnreadChatMsg(playerId, false);
    RedPoint.SetActive(false);
  }
  clickAction(serverId, playerId);
}

void ContacterItem::OnClickIntimacy() {
  // The page is for friendships that hold on both sides; otherwise a tip appears and nothing
  // opens.
  if (!PartnerData::IsBothFriend(playerId))
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("DoubleFriend");
  OpenPage<FriendInfoPage>({.friendId = playerId});
}

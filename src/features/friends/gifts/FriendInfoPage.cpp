/*
 * Shows how close a friend is and lets the player send gifts. DoOpen registers the handlers, draws
 * the level from FriendData and asks the server for two lists: what counted towards closeness, and
 * which gifts were sent. A sent gift or a push about this friend leads back to RefreshLevel, which
 * compares the new level with the one on the bar and with the one stored per friend, to choose
 * between setting the bar, animating it and celebrating.
 */
#include "features/friends/gifts/FriendInfoPage.h"

#include "base/Find.h"
#include "base/Numbers.h"
#include "engine/device/Preferences.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/gifts/FriendLuckPage.h"
#include "features/friends/gifts/FriendlyLevel.h"
#include "features/friends/gifts/TableFriendValueBlo.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableItemBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectResId.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<FriendInfoPage> friendInfoPageEntry{"FriendInfoPage", PopUp};
static Class<FriendshipItem> friendshipItemEntry{"FriendshipItem"};

constexpr int giftSubType = 21;

void FriendshipItem::SetData(const msg::FriendlyDegreeInfo& info) {
  const auto* kind = TableFriendValueBlo::GetFriendDegreeById(info.type);
  instro = std::string(kind ? kind->name : "");
  num = fmt::format("{}/{}", int(info.current), int(info.all));
}

FriendInfoPageParams FriendInfoPage::Sample() {
  const auto friends = FriendData::GetDoubleFriends();
  return {friends.empty() ? 0 : int64_t(friends.front()->Friend->playerId)};
}

void FriendInfoPage::DoOpen() {
  QXPage::DoOpen();
  friendId = Param<FriendInfoPageParams>().friendId;
  const Contacter* contacter = FriendData::GetContacter(friendId);
  // Without a contact there is no face or name to show, so the page closes before it registers
  // handlers or asks for anything.
  if (!contacter) return Close();
  On([this](const msg::SCGetfriendlyDegreeCount& reply) {
    friendshipItem.Show(reply.infos, [](FriendshipItem& row, const auto& info) { row.SetData(*info); });
  });
  On(&FriendInfoPage::SCGetSendGifts);
  // The reply to a gift is not read for its content; both lists are asked for again, and the gift
  // rows are rebuilt from the answer.
  On([this](const msg::SCSendGifts&) { AskWhatCounts(); });
  On([this](const msg::SCPushFriendInfo& push) {
    if (push.playerId == friendId) RefreshLevel();
  });

  ShowFace(*headIcon, contacter->Friend->playerIcon);
  friendName = std::string(contacter->Friend->playerName);
  // With 0 here, the first RefreshLevel sets the bar at once instead of animating it from whatever
  // it showed before.
  sliderId = 0;
  canClick = true;
  RefreshLevel();
  AskWhatCounts();
}

void FriendInfoPage::AskWhatCounts() {
  Ask(msg::CSGetfriendlyDegreeCount{.friendId = friendId});
  Ask(msg::CSGetSendGifts{.playerId = friendId});
}

// The rows of contacts show their hearts anew.
void FriendInfoPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  EventManager::TriggerEvent(CommonEvent::ON_FRIEND_VALUE_CHANGE);
}

void FriendInfoPage::SCGetSendGifts(const msg::SCGetSendGifts& reply) {
  const auto gifts = TableItemBlo::GetItemsBySubType(giftSubType);
  const bool isClosest = reply.isFriendDegreeMax >= 1;
  giftItem.Show(gifts, [&](GiftItem& row, const TableItem* item) {
    // The rows come from the item table, not from the reply, so a gift that the reply does not
    // mention is shown as sent 0 times.
    const auto given = Find(reply.infos, &msg::SendGiftsInfo::goodsId, item->itemId);
    row.SetData(*item, given ? int(given->sendTimes) : 0, isClosest, {this, &FriendInfoPage::ClickGiveGift});
  });
  RefreshLevel();
  canClick = true;
}

void FriendInfoPage::RefreshLevel() {
  const Contacter* contacter = FriendData::GetContacter(friendId);
  if (!contacter) return;
  const int degree = contacter->FriendlyDegree();
  const auto level = FriendlyLevel::Of(degree);
  const auto* row = TableFriendValueBlo::GetFriendValueById(level.id);
  instro = std::string(row ? row->name : "");
  // Level ids count from 1, so level 3 lights the hearts at 0, 1 and 2.
  for (int i = 0; Node * heart : heartList) heart->SetActive(i++ < level.id);
  maxLevel.SetActive(level.isLast);
  num.SetActive(!level.isLast);
  // Counts within the level: 150 points in a level from 100 to 300 read "50/200". The last level
  // has no such goal, so its text is hidden and its bar is full.
  num = fmt::format("{}/{}", degree - level.from, level.to - level.from);
  const float share = level.isLast ? 1 : Ratio(degree - level.from, level.to - level.from);

  // Swaps in the new level and keeps the old one, which tells a first drawing (0) from a change.
  const int before = std::exchange(sliderId, level.id);
  if (before == 0) {
    flashSlider->SetSliderValue(share);
  } else if (share != slider->Value() || before != level.id) {
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_FriendValue, effectParent);
    // The last number is 1 within the same level and one more for each level gained: from 2 to 4
    // it is 3. The max keeps it at 1 when the level has dropped.
    flashSlider->SetToPercent(slider->Value(), share, std::max(level.id - before, 0) + 1, {}, {});
  }

  // Also what was reached while the page was closed is celebrated, once.
  const int shown = ThePreferences().Int(StoredLevel());
  // A stored 0 means that no level was noted for this friend yet, so the first visit only records
  // one. A drop is stored too, without a celebration, and climbing back then counts as new.
  if (shown != 0 && shown < level.id) CallLater(0.2f, {this, &FriendInfoPage::Celebrate});
  if (shown != level.id) ThePreferences().Set(StoredLevel(), level.id);
}

void FriendInfoPage::Celebrate() {
  auto& effects = CommonEffectManager::Instance();
  effects.PlayEffectImmediate(CommonEffectResId::Degree_Upgrade, effects.SceneRoot());
}

void FriendInfoPage::OpenLuck() { OpenPage<FriendLuckPage>({.friendId = friendId}); }

void FriendInfoPage::ClickGiveGift(int itemId, int times) {
  if (canClick) Run(GiveAfterQuestion(itemId, times));
}

Routine FriendInfoPage::GiveAfterQuestion(int itemId, int times) {
  // Cleared before the first wait, so a click that follows at once does not start a second
  // routine.
  canClick = false;
  const Contacter* contacter = FriendData::GetContacter(friendId);
  const auto* item = TableItemBlo::GetTableItem(itemId);
  // A missing contact, a missing item or a refusal ends here with nothing sent, and the clicks are
  // opened again below.
  if (contacter && item && co_await Confirm(T("GiveGiftTip", contacter->Friend->playerName, item->name, times)))
    co_await Ask(msg::CSSendGifts{.playerId = friendId, .goodsId = itemId});
  canClick = true;
}

/*
 * Runs the page of a zone and its top bar. Opening or reopening settles whose zone it is, asks for
 * the basic info and chooses a tab. Every change of tab travels as ON_TESSALY_TAB_CHANGE, which
 * the page itself hears: it makes the wanted tab if needed and passes the message to all tabs made
 * so far.
 */
#include "features/social_zone/page/SocialZonePage.h"

#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "ui/pages/SubContentBase.h"

static Class<SocialZoneTop> socialZoneTopEntry{"SocialZoneTop"};
static PageClass<SocialZonePage> socialZonePageEntry{"SocialZonePage", {.sleeps = true}};

using Tab = SocialZoneTabType;

// In the order of their types.
static constexpr const char* tabClasses[] = {"SocialZoneMain",   "SocialZoneVisit",       "SocialZoneMessage",
                                             "SocialZoneFollow", "SocialZoneFlower",      "SocialZoneBoard",
                                             "SocialZoneHot",    "SocialZoneBoardDetail", "SocialZoneMoodDetail"};

// Follow, with the value 3, gives "SocialZoneFollow". The order of the enum and of the table must
// agree; a value beyond the table gives an empty name.
static const char* ClassOf(SocialZoneTabType type) {
  const auto index = static_cast<size_t>(type);
  return index < std::size(tabClasses) ? tabClasses[index] : "";
}

void SocialZoneTop::HideAll() {
  for (Node* item : topItems->Children()) item->SetActive(false);
  topMorePanel.SetActive(false);
}

void SocialZoneTop::ShowTitle(const std::string& title, Callback<void()> wayBack) {
  // Has to come first, as it would hide the title and the way back too.
  HideAll();
  topTitleText = title;
  topTitleText.SetActive(true);
  topBackButton.SetActive(true);
  back = std::move(wayBack);
}

int64_t SocialZonePage::Sample() { return Me().playerId; }

void SocialZonePage::OnEnable() { SocialZoneManager::Instance().IsSocialZoneOpenning = true; }
void SocialZonePage::OnDisable() { SocialZoneManager::Instance().IsSocialZoneOpenning = false; }

void SocialZonePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_TESSALY_RECV_BASIC_INFO, &SocialZonePage::OnBasicInfo);
  On(CommonEvent::ON_TESSALY_RECV_BOARD_HAS_NEW_MESSAGE, &SocialZonePage::OnBoardHasNewMessage);
  On(CommonEvent::ON_TESSALY_TAB_CHANGE, &SocialZonePage::OnTessalyTabChange);
  ShowZone();
}

// Kept apart from DoOpen, since DoReopen runs it as well and must not add the listeners again.
void SocialZonePage::ShowZone() {
  auto& zone = SocialZoneManager::Instance();
  const bool isNamed = Params().Is<std::vector<std::string>>();
  const auto names = isNamed ? Params().Get<std::vector<std::string>>() : std::vector<std::string>();
  zone.curVisitUserId = isNamed ? Me().playerId : Params().GetOr(Me().playerId);
  // Nothing of the zone visited before may remain until OnBasicInfo brings the new info.
  zone.curVisitBaiscInfo = nullptr;
  rightHotButton.SetActive(zone.IsVisitingSelf());
  playerSetting.SetActive(zone.IsVisitingSelf());
  zone.SendBasicInfo(zone.curVisitUserId);

  // {"Hot", "World"} chooses Hot with "World" as its parameter; an unreadable name falls back to
  // Zone. Other tabs aren't chosen from here.
  const auto wanted = names.empty() ? Tab::Zone : text::Parse<SocialZoneTabType>(names[0]).value_or(Tab::Zone);
  if (wanted == Tab::Hot || wanted == Tab::Board || wanted == Tab::Zone)
    Choose(wanted, names.size() > 1 ? names[1] : "");
  zone.SendFlowerMessage();
  boardRedImage.SetActive(false);
}

// Sets the marks of the side buttons before raising the event. A change raised elsewhere doesn't
// pass through here and leaves these marks alone.
void SocialZonePage::Choose(SocialZoneTabType type, const std::string& param) {
  rightZoneSelectedImage.SetActive(type == Tab::Zone);
  rightBoardSelectedImage.SetActive(type == Tab::Board);
  rightHotSelectedImage.SetActive(type == Tab::Hot);
  EventManager::TriggerEvent(CommonEvent::ON_TESSALY_TAB_CHANGE, SocialZoneTabChangeMsg{.type = type, .param = param});
}

void SocialZonePage::OnClickMap() { PageManager::Instance().OpenPage("TileMapPage", {}, PageLayer::UI_Normal); }

SocialZoneTab* SocialZonePage::TabOf(SocialZoneTabType type) {
  // Creates the entry at once and fills it below through the reference. If the content can't be
  // made, the handle stays empty and the next call tries again.
  Handle<SocialZoneTab>& tab = made[type];
  if (tab) return tab.Get();
  Node* content = MakeTabContent(*this, fmt::format("restobundle/pages/SocialZone/{}", ClassOf(type)), tabs);
  tab = content ? content->Get<SocialZoneTab>() : nullptr;
  if (tab) tab->Join(*this);
  return tab.Get();
}

// The one that goes puts its things away before the next one comes.
void SocialZonePage::OnTessalyTabChange(const SocialZoneTabChangeMsg& message) {
  SocialZoneTab* wanted = TabOf(message.type);
  // These tabs see a type that isn't theirs, and hide.
  for (const auto& [type, tab] : made)
    if (tab && type != message.type) tab->Show(message);
  if (wanted) wanted->Show(message);
  auto& zone = SocialZoneManager::Instance();
  // In the own zone, away from the board, the answer decides about the red dot in
  // OnBoardHasNewMessage. On the board itself, or in another player's zone, the dot just goes out.
  if (zone.IsVisitingSelf() && message.type != Tab::Board) return zone.SendBoardHasNewMessage();
  boardRedImage.SetActive(false);
}

void SocialZonePage::OnBasicInfo(const msg::Ref<msg::SCBasicInfo>& info) {
  SocialZoneManager::Instance().curVisitBaiscInfo = info;
  playerInfo->RefreshData(info);
}

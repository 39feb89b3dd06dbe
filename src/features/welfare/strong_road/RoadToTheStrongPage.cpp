/*
 * Shows the time left for the event and leads to its two parts, its shop and its explanation. The
 * countdown starts from the data already held and is set again when the reply arrives. Both parts
 * go through GoToPart, which may refuse; the shop and the explanation open directly.
 */
#include "features/welfare/strong_road/RoadToTheStrongPage.h"

#include "common/PageShortcuts.h"
#include "data/activities/RoadToStrongData.h"
#include "features/shops/NpcShopPageParam.h"
#include "features/town/buttons/TownAction.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/activity.h"
#include "scene/objects/GamePlayerManager.h"
#include "startup/loading/Curtain.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<RoadToTheStrongPage> roadToTheStrongPageEntry{"RoadToTheStrongPage"};

static void OpenBehindCurtain(const std::string& pageName) {
  // The name is copied into the callback, since the page opens from a coroutine that may outlive
  // the caller's string.
  CoroutineManager::Instance().Run(BehindCurtain(0.4f, [pageName] { OpenPage(pageName); }));
}

static const TownAction roadToStrongAction{
    "RoadToStrong", {.feature = "RoadToTheStrong"}, [] { OpenBehindCurtain("RoadToTheStrongPage"); }};

void RoadToTheStrongPage::DoOpen() {
  QXPage::DoOpen();
  // The handler is in place before the question goes out.
  On(&RoadToTheStrongPage::OnRoad2StrongMsgReceived);
  Ask(msg::CSRequestNauticaladventure{});
  ActivityCountDown();
}

void RoadToTheStrongPage::ActivityCountDown() {
  const TimeSpan left = Data<RoadToStrongData>().activityEndTime() - ServerTimerTool::CurrentTime();
  // The label wants an end in milliseconds of UTC, so the time left is added to the present
  // instead of converting the end itself. With 90 seconds left, 90000 is added.
  const int64_t end = ServerTimerTool::CurrentUTCJavaTime() + left.Ticks() / TimeSpan::PerMillisecond;
  remainTime->CountTo(end, [](TimeSpan rest) {
    // At zero or below, dashes take the place of the numbers.
    return rest > TimeSpan() ? T("Road_To_Strong_Time_Count_Down", rest.Days(), rest.Hours(), rest.Minutes())
                             : "--:--:--";
  });
}

static void GoToPart(bool isOpen, const std::string& pageName) {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  if (!host) return;
  // Convoy states are checked before the opening, so a player in a convoy reads about that even
  // when the part is closed. Without a player object nothing happens at all.
  if (host->InState(ActionState_Convoy)) return Tip(T("ConvoyCannotOperate"));
  if (host->InState(ActionState_BeConvoy)) return Tip(T("BeConvoyCannotOperate"));
  if (!isOpen) return Tip(T("The_Road_To_Strong_End"));
  OpenBehindCurtain(pageName);
}

void RoadToTheStrongPage::OnDominateSeaClick() {
  GoToPart(Data<RoadToStrongData>().isDominateOpen(), "BloodyFight2Page");
}
void RoadToTheStrongPage::OnVoyageAdventureClick() {
  GoToPart(Data<RoadToStrongData>().isPlotOpen(), "VoyageAdventurePage");
}
void RoadToTheStrongPage::OnExchangeShopClick() { OpenPage("NPCShopPage", NpcShopPageParam::Of(msg::ShopType::ARENA)); }
void RoadToTheStrongPage::OnDescClick() { CommonMethod::OpenExplainPage(ExplainType::VoyageAdventure); }

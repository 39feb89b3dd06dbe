/*
 * Lists the hunted players who are online and lets the player go after one of them. DoOpen only
 * requests the accepted list; ShowOnline fills the page when the event of the reply arrives.
 * Choosing a target closes the page and asks where that player is, and the reply is handled by
 * BountyHuntData, which starts the trip.
 */
#include "features/bounty/BountyHuntTargetNoticePage.h"

#include "data/red_points/RedPointTips.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/bounty/Events.h"
#include "features/town/buttons/TownAction.h"
#include "queries/TableSceneBlo.h"

static PageClass<BountyHuntTargetNoticePage> bountyHuntTargetNoticePageEntry{"BountyHuntTargetNoticePage", PopUp};
static const TownAction bountyHuntAction{"BountyHunt", {}, [] {
                                           ShowRedPoint(msg::RedPointType::BOUNTY_HUNT_APPEAR, false);
                                           OpenPage<BountyHuntTargetNoticePage>({});
                                         }};
static Class<BountyHuntTargetNoticeItem> bountyHuntTargetNoticeItemEntry{"BountyHuntTargetNoticeItem"};

// Counts days into the hours: 1 day, 2 hours and 5 seconds gives 26:00:05. The hours aren't
// padded, so five minutes gives 0:05:00.
static std::string AllHours(TimeSpan left) {
  const auto hours = static_cast<int64_t>(left.TotalHours());
  return left.Ticks() == 0 ? "00:00:00" : fmt::format("{}:{:02}:{:02}", hours, left.Minutes(), left.Seconds());
}

// The target must have playerInfo, as it is read without a test; ShowOnline passes only such
// targets.
void BountyHuntTargetNoticeItem::SetData(const Target& shown) {
  ShowTarget(shown, &AllHours);
  server = T("Template_ServerName", int{shown->playerInfo->serverId});
  level = T("Template_Level", int{shown->playerInfo->level});
  const auto* scene = TableSceneBlo::GetTableSceneClient(shown->sceneId);
  targetLocaltionText = scene ? std::string(scene->sceneText) : "";
}

BountyHuntTargetNoticePageArgs BountyHuntTargetNoticePage::Sample() {
  constexpr int64_t firstHunt = 9018;
  BountyHuntData::AcceptABountyHunt(firstHunt);
  return {};
}

void BountyHuntTargetNoticePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::SCAcceptedBountyHuntPersonList, &BountyHuntTargetNoticePage::ShowOnline);
  if (!Params().Is<BountyHuntTargetNoticePageArgs>()) return Close();
  BountyHuntData::RequestSyncAcceptedBountyHuntPersonList(true);
}

// Runs on each update of the accepted list, so an open page also closes when a later update shows
// nobody online.
void BountyHuntTargetNoticePage::ShowOnline() {
  if (!BountyHuntManager::HasOnlineBountyHuntTargetPerson()) {
    Tip(T("BountyHunt_Target_No_Online_Player"));
    return Close();
  }
  const auto online = All(Data<BountyHuntData>().AcceptedPersonList, [](const msg::BountyHuntWantedPerson& person) {
    return person.playerInfo && person.state == msg::BountyHuntState::DOING && person.sceneId != -1;
  });
  target.Show(online, [this](BountyHuntTargetNoticeItem& item, const auto& person) {
    item.SetData(person);
    item.onGoHunt = {this, &BountyHuntTargetNoticePage::GoHunt};
  });
}

void BountyHuntTargetNoticePage::GoHunt(const BountyTargetCard::Target& hunted) {
  // The id is copied before Close, because hunted is a reference and may not outlive the page's
  // cards.
  const int64_t playerId = hunted->playerInfo->playerId;
  Close();
  BountyHuntData::RequestHumanActiveLineInfo(playerId);
}

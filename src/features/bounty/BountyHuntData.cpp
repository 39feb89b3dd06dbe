/*
 * Keeps the lists and counters of the bounty hunt in step with the server. The static requests
 * only send; the replies reach the handlers set up in Listen, which store the data first and
 * trigger an event after it, so listeners find the new state. The reply about a player's
 * whereabouts is different: it stores nothing and sends the player on the way to the target.
 */
#include "features/bounty/BountyHuntData.h"

#include "base/Find.h"
#include "features/bounty/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/player.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/PointTool.h"
#include "scene/SceneManager.h"
#include "tables/TableBountyHuntBoss.h"
#include "ui/GlobalLazyMessageManager.h"

static const LoginDataEntry<BountyHuntData> bountyHuntDataEntry;

void BountyHuntData::Listen() {
  using namespace CommonEvent;
  HearWanted();
  On(&BountyHuntData::SortBosses);
  On(&BountyHuntData::UpdateAccepted);
  On([](const msg::SCGetHumanActiveLineInfo& reply) { GoAfter(reply); });
  On([this](const msg::SCBountyHuntHatePersons& reply) {
    HatePersonList = reply.list;
    ReleseCount = reply.releseCount;
    EventManager::TriggerEvent(SCBountyHuntHatePersonList);
  });
  // Only the count is taken from this reply, so the hate list and the accepted list are both
  // requested anew.
  On([this](const msg::SCReleaseBountyHunt& reply) {
    ReleseCount = reply.releseCount;
    EventManager::TriggerEvent(SCReleaseABountyHunt);
    RequestSyncTargetList();
    RequestSyncAcceptedBountyHuntPersonList(true);
  });
  // Changes the counter alone; AcceptedPersonList is filled by the handlers of its own messages.
  On([this](const msg::SCAcceptBountyHuntPerson& reply) {
    AcceptCount = reply.acceptCount;
    EventManager::TriggerEvent(SCAcceptABountyHunt);
  });
  On([this](const msg::SCAcceptedBountyHuntPersonList& reply) {
    AcceptedPersonList = reply.personList;
    EventManager::TriggerEvent(CommonEvent::SCAcceptedBountyHuntPersonList);
  });
  On([this](const msg::SCBountyHuntBossDamageRank& reply) {
    HuntBossDamageRank = reply;
    EventManager::TriggerEvent(CommonEvent::SCBountyHuntBossDamageRank, reply);
  });
}

void BountyHuntData::HearWanted() {
  // The plain list and the refreshed one come as two message types with the same fields, so a
  // generic lambda serves both. Either one replaces the whole list; nothing is merged.
  const auto take = [this](const auto& reply) {
    WantedPersonList = reply.persons;
    AcceptCount = reply.acceptCount;
    RefreshCount = reply.refreshCount;
    EventManager::TriggerEvent(CommonEvent::SCBountyHuntPersonList);
  };
  On([take](const msg::SCBountyHuntPersonList& reply) { take(reply); });
  On([take](const msg::SCRefreshBountyHuntPersonList& reply) { take(reply); });
}

// Those of the sea areas are shown on their charts.
void BountyHuntData::SortBosses(const msg::SCBountyHuntBossList& reply) {
  constexpr int ofSeaAreas = 1;
  // Both lists are built anew from each reply, so a boss that is no longer in it disappears here
  // too.
  WantedBossList.clear();
  SeaAreaWantedBossList.clear();
  for (const auto& boss : reply.list) {
    // A boss without a row in the table gets type 0 and so goes to WantedBossList.
    const int type = FieldOr(tableBountyHuntBossDao.GetById(boss->bossId), &TableBountyHuntBoss::bossType, 0);
    (type == ofSeaAreas ? SeaAreaWantedBossList : WantedBossList).push_back(boss);
  }
  wantedBossId = reply.openBossId;
  EventManager::TriggerEvent(CommonEvent::SCBountyHuntBossList);
}

// Merges one person into the list by bountyHuntPersonId. A known entry is replaced where it
// stands, a new one goes to the end: with 5 and 8 in the list, news of 5 keeps the order 5, 8, and
// news of 9 makes it 5, 8, 9. A message without a person changes nothing and triggers no event.
void BountyHuntData::UpdateAccepted(const msg::SCUpdateAcceptedBountyHuntPerson& told) {
  if (!told.person) return;
  const auto known = std::ranges::find_if(AcceptedPersonList, [&](const auto& person) {
    return person->bountyHuntPersonId == told.person->bountyHuntPersonId;
  });
  if (known == AcceptedPersonList.end()) {
    AcceptedPersonList.push_back(told.person);
  } else {
    *known = told.person;
  }
  EventManager::TriggerEvent(CommonEvent::SCUpdateAcceptedBountyHuntPerson);
}

// A fight begins only where both may fight.
static void Chase(int64_t playerId) {
  const auto scene = SceneManager::Instance().currentScene;
  // The target is looked up by id only on arrival, as it may have left the scene during the trip.
  Player* target = GamePlayerManager::Instance().FindObject(playerId);
  if (!scene || !target) return;
  if (target->isInPvpArea || target->isInFreedomArea) return scene->PlayerFightChcek(*target);
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("BountyHunt_Target_NotInPvpArea");
}

// A reply whose point doesn't pass the check is dropped, and the player stays put. The callback
// holds a copy of the id instead of the reply, because it can run long after this method has
// returned.
void BountyHuntData::GoAfter(const msg::SCGetHumanActiveLineInfo& reply) {
  const auto place = PointTool::Checked(reply.point);
  if (!place) return;
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(reply.sceneMapId, reply.lineId, *place),
                                       [playerId = int64_t{reply.playerId}](const AutoPathResult& result) {
                                         // A trip that ends with another result starts no chase.
                                         if (result.type == AutoPathResultType::Direct) Chase(playerId);
                                       });
}

void BountyHuntData::RequestSyncTargetList() { Ask(msg::CSBountyHuntHatePersons{}); }
void BountyHuntData::ReleaseABountyHuntTarget(int64_t playerId, int worth) {
  Ask(msg::CSReleaseBountyHunt{playerId, worth});
}
void BountyHuntData::RequestSyncBountyHuntPersonList() { Ask(msg::CSBountyHuntPersonList{}); }
void BountyHuntData::RequestSyncBountyHuntBossList() { Ask(msg::CSBountyHuntBossList{}); }
void BountyHuntData::RequestRefreshBountyHuntPersonList() { Ask(msg::CSRefreshBountyHuntPersonList{}); }
void BountyHuntData::AcceptABountyHunt(int64_t bountyHuntPersonId) {
  Ask(msg::CSAcceptBountyHuntPerson{bountyHuntPersonId});
}
// The request is the same either way; block only chooses whether it goes out through Ask or
// through Tell.
void BountyHuntData::RequestSyncAcceptedBountyHuntPersonList(bool block) {
  const msg::CSAcceptedBountyHuntPersonList request;
  if (block) {
    Ask(request);
  } else {
    Tell(request);
  }
}
void BountyHuntData::RequestHumanActiveLineInfo(int64_t playerId) { Tell(msg::CSGetHumanActiveLineInfo{playerId}); }
void BountyHuntData::RequestSyncBossInfo(int bossID) { Ask(msg::CSBountyHuntBossDamageRank{bossID}); }

msg::Ref<msg::BountyHuntWantedPerson> BountyHuntData::GetAcceptedBountyHuntPersonData(int64_t playerId) const {
  return First(GetAcceptedBountyHuntPersonDataList({playerId}));
}

std::vector<msg::Ref<msg::BountyHuntWantedPerson>> BountyHuntData::GetAcceptedBountyHuntPersonDataList(
    const std::vector<int64_t>& playerIdList) const {
  // Goes through the accepted persons, not through the ids, so an id given twice doesn't double a
  // result and an unknown id leaves no gap. Persons without playerInfo are left out. With the ids
  // 7 and 3 and accepted players 3, 4 and 7, the matches are 3 and 7.
  return All(AcceptedPersonList, [&](const msg::BountyHuntWantedPerson& person) {
    return person.playerInfo && std::ranges::count(playerIdList, int64_t{person.playerInfo->playerId}) > 0;
  });
}

#include "features/pvp/LadderManager.h"

#include "base/Cells.h"
#include "battle/FightType.h"
#include "battle/replays/FightReplayManager.h"
#include "common/Formations.h"
#include "data/player/KeyValueSwitch.h"
#include "features/pvp/Events.h"
#include "features/pvp/ladder/MatchSuccessPage.h"
#include "features/pvp/LadderFightVS.h"
#include "framework/events/EventManager.h"
#include "protocol/integral_arena.h"
#include "startup/GameMain.h"
#include "tables/TableIntegralConfuseHero.h"

using enum msg::CommonFormationType;
using msg::IntegralState;

static const LoginDataEntry<LadderManager> ladderManagerEntry;
static const KeyValueSwitch newLadderSwitch{msg::KeyValueEnum::NewLadder, [](std::string_view value) {
                                              LadderManager::Instance().isNewLadder = value == "true";
                                            }};

static constexpr int bucketLadder = 11;  // the one with a hero pool; it is never the ladder that is shown

void LadderManager::Listen() {
  On(&LadderManager::SCPlayerIntegralArena);
  On(&LadderManager::SCIntegralArenaMatch);
  On(&LadderManager::SCCancelIntegralMatch);
  On(&LadderManager::SCIntegralMatchSuccess);
  On(&LadderManager::SCIntegralFightReady);
  On(&LadderManager::SCStartIntegralFight);
  On(&LadderManager::SCGetCommonFormation);
  On([this](const msg::SCOpenIntegralPinnacle&) {
    IsFistOpenPinnacle = true;
    EventManager::TriggerEvent(CommonEvent::ON_NEW_LADDER_OPEN_PINNACLE);
  });
}

void LadderManager::ResetState(bool isClear) {
  if (isClear) {
    dictZoneInfos.Clear();
    ladderController->FollowServer(0, IntegralState::FREE);
  }
  challengeIsReady = false;
  ladderController->curOppoPlayerInfo = nullptr;
}

Reply<msg::SCPlayerIntegralArena> LadderManager::RequestRefresh(int type) {
  return Ask(msg::CSPlayerIntegralArena{.type = type});
}

const LadderZoneInfo* LadderManager::GetMatchInfo() const {
  for (const auto& [areaType, zone] : dictZoneInfos) {
    if (zone.playerInfo.state == IntegralState::MATCH) return &zone;
  }
  return nullptr;
}

Reply<msg::SCCancelIntegralMatch> LadderManager::MatchCancelRequest(int areaType) {
  return Ask(msg::CSCancelIntegralMatch{.areaType = areaType});
}
void LadderManager::CancelMatchInProgress() const {
  if (const auto* zone = GetMatchInfo()) MatchCancelRequest(zone->areaType);
}

// Also where the standing has been forgotten: an opponent may still be found then.
void LadderManager::MoveOn(int areaType, int state) {
  if (auto* zone = dictZoneInfos.Find(areaType)) zone->playerInfo.state = state;
  ladderController->FollowServer(areaType, state);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_REFRESH);
}

void LadderManager::SCPlayerIntegralArena(const msg::SCPlayerIntegralArena& reply) {
  LadderZoneInfo zone{.areaType = reply.areaType,
                      .season = reply.season,
                      .week = reply.week,
                      .seasonEndTime = reply.seasonEndTime,
                      .isOpen = reply.isOpen == 1,
                      .matchWaitTime = reply.longestWaitTime};
  if (const auto& own = reply.playerInfo) {
    zone.playerInfo = {own->integral,         own->rank,           own->weekFightCount,
                       own->seasonFightCount, own->startMatchTime, static_cast<int>(own->state)};
  }
  dictZoneInfos.Set(zone.areaType, zone);
  if (zone.areaType == bucketLadder) return;
  AreaType = static_cast<LadderType>(zone.areaType);
  IsOpenPinnacle = reply.pinnacleIsOpen;
  // Whoever only looks at another ladder keeps the match.
  const bool isElsewhere = ladderController->HasMatchBeside(zone.areaType);
  if (!isElsewhere) ladderController->FollowServer(zone.areaType, zone.playerInfo.state);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_REFRESH);
}

void LadderManager::SCIntegralArenaMatch(const msg::SCIntegralArenaMatch& reply) {
  auto* zone = dictZoneInfos.Find(reply.areaType);
  if (!zone || !ladderController->CurrentAs<LadderNormalState>()) return;
  zone->playerInfo.startMatchTime = reply.startMatchTime;
  MoveOn(reply.areaType, IntegralState::MATCH);
}

void LadderManager::SCCancelIntegralMatch(const msg::SCCancelIntegralMatch& reply) {
  if (auto* zone = dictZoneInfos.Find(reply.areaType)) zone->playerInfo.startMatchTime = 0;
  challengeIsReady = false;
  MoveOn(reply.areaType, IntegralState::FREE);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_MATCH_CANCEL);
  EventManager::TriggerEvent(CommonEvent::ON_CLOSE_MATCH_SUCCESS);
}

void LadderManager::SCIntegralMatchSuccess(const msg::SCIntegralMatchSuccess& found) {
  challengeIsReady = false;
  MoveOn(found.areaType, IntegralState::MATCHSUCCESS);
  EventManager::TriggerEvent(CommonEvent::ON_CLOSE_MATCH_SUCCESS);  // an earlier opponent may still be waited for
  OpenPage<MatchSuccessPage>({found.areaType, found.matchSucTime});
}

void LadderManager::SCIntegralFightReady(const msg::SCIntegralFightReady& reply) {
  enum { Own = 1, Opponent };
  if (reply.result == Opponent) challengeIsReady = true;
  if (reply.result != Own) return;
  MoveOn(reply.areaType, IntegralState::READYFIGHT);
  EventManager::TriggerEvent(CommonEvent::ON_LADDER_READR_STATE);
}

void LadderManager::SCStartIntegralFight(const msg::SCStartIntegralFight& fight) {
  MoveOn(fight.areaType, IntegralState::FIGHT);
  ladderController->curOppoPlayerInfo = fight.otherFormation;
  ladderController->playerInfo = fight.displayInformation;
  challengeIsReady = false;
  EventManager::TriggerEvent(CommonEvent::ON_CLOSE_MATCH_SUCCESS);
  GameMain::ToBattle(FightType::LadderArena);
}

void LadderManager::SendFightReplay(int64_t fightId) { FightReplayManager::Instance().RequestFightReplay(fightId); }

static std::vector<int> HeroesOf(const LadderZoneInfo* zone, std::string_view TableIntegralConfuseHero::* column) {
  const auto* season = zone ? tableIntegralConfuseHeroDao.GetById(zone->season) : nullptr;
  return season ? Numbers(season->*column) : std::vector<int>();
}
Reply<msg::SCPlayerIntegralArena> LadderManager::AskForBucketSeason() {
  return Ask(msg::CSPlayerIntegralArena{.type = bucketLadder});
}
std::vector<int> LadderManager::GetLadderBucketUseHeroIds() const {
  return HeroesOf(GetLadderZoneInfo(bucketLadder), &TableIntegralConfuseHero::useHeros);
}
std::vector<int> LadderManager::GetLadderBucketSpecialHeroIds() const {
  return HeroesOf(GetLadderZoneInfo(bucketLadder), &TableIntegralConfuseHero::specialHeroes);
}

void LadderManager::SendGetCommonFormation() {
  Ask(msg::CSGetCommonFormation{.formationType = {INTEGRAL_PRACTICE_FORMATION, INTEGRAL_PINNACLE_FORMATION}});
}

void LadderManager::SCGetCommonFormation(const msg::SCGetCommonFormation& reply) {
  for (const auto& record : reply.commonFormations) {
    const bool isOwn =
        record->formationType == INTEGRAL_PRACTICE_FORMATION || record->formationType == INTEGRAL_PINNACLE_FORMATION;
    if (isOwn) SetNewLadderFormationData(*record);
  }
}

void LadderManager::SetNewLadderFormationData(const msg::CommonFormationData& data) {
  const auto formation = std::make_shared<FormationData>(1, FormationData::DEFAULT_ARRAY_ID);
  if (data.playerFormation) formation->InitOtherBattleHero(*data.playerFormation);
  FormationDataDict[data.formationType] = formation;
}

int LadderManager::GetCommonFormationType() const {
  return IsInPinnacleArea() ? INTEGRAL_PINNACLE_FORMATION : INTEGRAL_PRACTICE_FORMATION;
}

std::shared_ptr<FormationData> LadderManager::CurFormationData() const {
  if (!IsNewVersionLadder()) return nullptr;
  const auto found = FormationDataDict.find(GetCommonFormationType());
  return found == FormationDataDict.end() ? nullptr : found->second;
}

void LadderManager::SendSetCommonFormation(const FormationData& formation) const {
  Ask(msg::CSSetCommonFormation{msg::CommonFormationData{
      .formationType = GetCommonFormationType(), .playerFormation = CommonMethod::GetPlayerFormationData1(formation)}});
}

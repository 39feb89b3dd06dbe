/*
 * Keeps the player's arena rank from two kinds of server message and sends the arena requests. An
 * ordinary challenge is answered by SCArenaChallenge, whose handler starts the battle as a replay;
 * a quick one expects SCArenaSweep instead. Formation handling comes from the base class, so
 * Listen and Reset call it first.
 */
#include "features/pvp/AreanDefensiveData.h"

#include "battle/FightType.h"
#include "data/player/StaticData.h"
#include "protocol/arena.h"
#include "protocol/player.h"
#include "startup/GameMain.h"

static const LoginDataEntry<AreanDefensiveData> areanDefensiveDataEntry;

void AreanDefensiveData::Listen() {
  ModeFormationData::Listen();
  HearOf(msg::CommonFormationType::ARENA_FORMATION);
  On([this](const msg::SCArenaInfo& info) { KeepRank(info.mineArena); });
  On([this](const msg::SCArenaRefreshChallenge& info) { KeepRank(info.mineArena); });
  On([](const msg::SCArenaChallenge&) {
    // Set before ToBattle, so that the battle starts with its source already known.
    Root().fight.fightSourceType = StaticData::FightSourceDataType::NetReplay;
    GameMain::ToBattle(FightType::Challenge);
  });
}

void AreanDefensiveData::Reset() {
  ModeFormationData::Reset();
  areanRank = 0;
}

void AreanDefensiveData::KeepRank(const msg::Ref<msg::PlayerArenaData>& own) {
  // A message without the player's own record leaves the last known rank in place.
  if (own) areanRank = own->rank;
}

void AreanDefensiveData::SendGetAreanInfo() { Ask(msg::CSArenaInfo{}); }

// An opponent without information is sent with playerId 0 and identified by rank alone.
static msg::ArenaRank PlaceOf(const msg::ArenaPlayer& opponent) {
  return {.rank = opponent.rank, .playerId = opponent.information ? int64_t{opponent.information->playerId} : 0};
}

void AreanDefensiveData::SendChallenge(const msg::ArenaPlayer& opponent) {
  Ask(msg::CSArenaChallenge{.rank = PlaceOf(opponent)});
}

void AreanDefensiveData::SendQuickChallenge(const msg::ArenaPlayer& opponent, int quickFightTimes) {
  Ask<msg::SCArenaSweep>(
      msg::CSArenaChallenge{.rank = PlaceOf(opponent), .isQuickFight = 1, .quickFightTime = quickFightTimes});
}

Heroes AreanDefensiveData::GetAllBattleHeros() const {
  // Without a current formation the result is an empty list.
  return GetCurrentFormation() ? GetCurrentFormation()->GetAllBattleHeros() : Heroes();
}

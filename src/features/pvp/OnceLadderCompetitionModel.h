#pragma once
#include <map>

#include "features/pvp/LadderCompetitionFormationData.h"
#include "features/pvp/LadderCompetitionRecords.h"

namespace msg {
struct SCLadderCompetitionSupport;
struct SCLadderCompetitionSupportRefresh;
struct SCOnceLadderCompetitionData;
}

// The pairing of the ladder war that is being looked at: two players fight up to three bouts, each with a formation of
// its own, and others cheer for one of them.
struct OnceLadderCompetitionModel {
  int64_t supportPlayerId = 0;  // for whom the player cheers
  std::map<int64_t, LadderCompetitionPlayerData> ladderCompetitionPlayerDatas;
  std::map<int, OnceCompetitionData> onceCompetitionDatas;  // the bouts, from 1 on
  LadderCompetitionFormationData ladderCompetitionFormationData;
  LadderCompetitonPKPlayerData ladderCompetitionPKPlayerData;  // the fight that is about to begin

  void SetMainData(const msg::SCOnceLadderCompetitionData& reply);
  void SetPlayerSupportNum(const msg::SCLadderCompetitionSupportRefresh& reply);
  void AddPlayerSupportNum(const msg::SCLadderCompetitionSupport& reply);
  void ClearPairing();  // the formations stay

  msg::CompetitionState GetOnceLadderCompetitionState() const;  // of the series; PREPARE between two bouts
  int GetOnceLadderCompetSession() const;                       // the bout that it has come to; 0: none
  int64_t GetCurrentSessionStartTime(int index) const;
  bool IsGetReadyTime() const;  // formations may be set, and others cheer, until shortly before the first bout

  static bool IsLadderCompetitionFormation(int type);
  static CCommonFormationType GetCommonFormationTypeByIndex(int index);
  static int GetFormationMaxNum(CCommonFormationType type);  // heroes in the formation of that bout
  static bool IsFormationMaximum(const FormationData& formation, CCommonFormationType type) {
    return formation.GetBattleHeroCount() >= GetFormationMaxNum(type);
  }
};

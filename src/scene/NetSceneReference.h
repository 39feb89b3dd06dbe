#pragma once
#include "framework/core/Singleton_Plano.h"

namespace msg {
struct SCScenePreEnter;
}

// The page that opens when the player comes back from a battle.
enum class BattleSkipType {
  Town,
  LevelUpHero,
  LevelUpSkill,
  LevelUpEquip,
  GetHero,
  ArenaPage,
  SweepRaid,
  Saillog,
  LadderPage,
  ActivityCopyPage,
  BloodyFightPage,
  UnionTrainPage,
  FairPlayPage,
  UltimateChallenge,
  PromotionTrialActivityPage,
  TrialStage
};

// Hears what the server says about scenes.
class NetSceneReference : public Singleton_Plano<NetSceneReference> {
 public:
  BattleSkipType lastFightType = BattleSkipType::Town;

  void Register();
  void UnRegister() { Lasting().End(); }

 private:
  void OnScenePreEnter(const msg::SCScenePreEnter& scene);
};

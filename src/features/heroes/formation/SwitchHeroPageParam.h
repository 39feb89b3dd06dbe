#pragma once
#include "data/formations/FormationData.h"
#include "engine/routines/Routine.h"

// What the hero picker picks for.
enum class SwitchType {
  Ladder,
  Arean,
  Formation,
  NewFormation,  // a battle slot of the player's own formations
  Train,
  SeaFight,
  LadderCompetition,
  Ladder3V3,
  SubFormation,  // an assist slot
  SFSubFormation,
  ExploreFightSubFormation,
  SoulCard,
  SecretPlaceFight,
  NewLadder,
  ExploreFightFormation,
  KRAHangUp,
  TeamBoss,
  UltimateChallenge,
  CrawlTower,
  HopelessChallengeSubFormation,
  TrialStage,
  DemoHero,  // a hero who is lent for a while
  UnionBoss,
  ServerChallenge,
  MultiTeamFight,
  Exercise,
  SuperSoulCard,
  Common_Normal,
  AreanClassicServerDefend,
  SweepRaid,
  NewWPBoss,
  Preset,
  LawLessLand,
  UnionWar,
  LadderCombat,
  SeaExplore,
  UnionSLG,
  UnionSLGSubFormation,
  Tuskraiders
};

struct SwitchHeroPageParam {
  SwitchType curType{};
  int slotIdx = 0;
  int curFormationId = 0, curArrayId = 0;
  BattleSlot heroData{};  // the slot to fill
  SubBattleSlot subHeroData{};
  std::shared_ptr<FormationData> curFormation{};
  Callback<void(Heroes&)> onCheckValidHeros{};
  int recHeroId = -1;
  int pos = 0;            // of the assist slot
  bool downHero = false;  // whether the slot's hero can be taken out
  Heroes heroList{};
  Callback<void(std::shared_ptr<HeroData>)> onHeroClick{};
};

// The ways into the picker that the hero screen and its slots share.
namespace HeroPicker {
bool IsBarred();  // while an opponent is being sought, with a tip
void OpenForBattle(const FormationData& formation, BattleSlot slot, int recHeroId = -1);
void OpenForAssist(std::shared_ptr<FormationData> formation, SubBattleSlot slot);
void OpenForTrial(const FormationData& formation, BattleSlot slot);
Routine OfferAssistSlots();  // where the layout has none yet
}

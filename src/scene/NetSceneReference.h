#pragma once
#include "framework/core/Singleton_Plano.h"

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

// Speaks with the server about scenes, and about what begins in them.
class NetSceneReference : public Singleton_Plano<NetSceneReference> {
 public:
  BattleSkipType lastFightType = BattleSkipType::Town;
  bool isSkipBattle = false;  // fights in the field are settled without being shown

  void RegistHandler();
  void UnRegistHandler();

  // A run map has objects of its own, while the server goes on telling of those in the town.
  void UnRegistHandlerInMainRaid() { objectHandlers.End(); }
  void RegistHandlerInMainRaid();

  static bool IsCanTransferScene(int sceneId);  // else the player has been told
  void ShowFriendToEnemyConfirm();              // once, if the server has asked

  static void SendScenePreEnter();
  static void SendOfEntry(const Message& request);  // the player waits before the loading screen, but not for ever
  static void SendScenePreBattle(int64_t guid);
  static void SendSceneTriggerEvent(const std::string& eventName, const std::string& eventArgs);
  static void SendSceneQueryObject(std::vector<int64_t> guids);
  static void SendCSTaskTeamHintTeleport(int taskId, int taskTargetId);

 private:
  void HearEntries();
  void KeepOut(int reason);
  void HearDoings();
  void HearFights();    // NetSceneFights.cpp
  void HearDealings();  // NetSceneDealings.cpp

  struct EnemyQuestion {
    std::string words;
    std::vector<int64_t> playerIds;
  };
  std::optional<EnemyQuestion> enemyQuestion;
  bool hasAskedAgain = false;  // after an entry that the server refused
  Running patience;            // while the answer to `SendOfEntry` is due
  Scope objectHandlers;
};

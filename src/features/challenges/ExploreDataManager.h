#pragma once
#include "data/LoginDataOf.h"
#include "features/formations/holders/ModeFormationData.h"
#include "protocol/explore.h"

struct TableExploreBoss;

struct ExploreValues {
  int curId = 1;                                                 // the chosen boss
  std::vector<msg::Ref<msg::ExploreConditionInfo>> conInfoList;  // what each boss asks for beyond a victory
  int myIntegral = 0, leftTimes = 0, totalTimes = 0;
  int mainPageState = 0;  // see `IsOpen`
};

// The bosses that are fought for a score.
class ExploreDataManager : public LoginDataOf<ExploreValues> {
 public:
  static constexpr int formationType = msg::CommonFormationType::EXPLORE_FIGHT_FORMATION;
  static ExploreDataManager& Instance() { return Data<ExploreDataManager>(); }
  void Listen() override;

  static void CSExploreInfo();
  void CSRefreshBossCondition() const;
  static Reply<msg::SCExploreRankGet> CSExploreRankGet();
  static void CSExploreStartFight(int bossId);
  static void SendCSGetCommonFormation();

  bool IsOpen() const { return mainPageState == 0; }
  const TableExploreBoss* CurBoss() const;  // none where the table lacks it
  std::vector<int> ConditionsOf(int bossId) const;
};

// Who fights them.
class ExploreFormationData : public ModeFormationData {
 public:
  static ExploreFormationData& Instance() { return Data<ExploreFormationData>(); }
};

#pragma once
#include "base/Handle.h"
#include "battle/resolves/IBattleTypeResolve.h"
#include "network/Talk.h"

enum class BattleSkipType;

// What most kinds of battles do.
class BattleResolveBase : public IBattleTypeResolve {
 public:
  static constexpr const char *plainResult = "UI/FightResult/BattleResultPrefab",
                              *settlementResult = "UI/FightResult/SettlementPage",
                              *arenaResult = "UI/FightResult/ArenaBattleResult";

  explicit BattleResolveBase(FightType reported, std::string resultPanelPath = plainResult)
      : fightType(reported), resultPanelPath(std::move(resultPanelPath)) {}

  FightType GetFightType() const override { return fightType; }
  void Begin() override { isBegin = true; }
  void OnBattleOver(bool isWin, const Any& param) override;
  void OnRetreat() override;
  bool End() override { return std::exchange(isBegin, false); }
  BattleSkipType GetSkipType() const;

  const Any& GetFightResultData() const override { return resultData; }
  std::string GetResultPanelPath() const override { return resultPanelPath; }
  std::string GetBattlePanelPath() const override { return "restobundle/BattlePanel"; }
  void LoadResultPrefabCache() override;  // hidden, and below nothing
  Node* GetResultPrefabCache() const override { return resultObjCache; }
  void Release() override;

  bool IsSkipSpecialCamSkillValid() const override;
  bool IsSkipSpecialCamSkill() const override;

 protected:
  // Asks for the scene that the player came from, and ends the battle when the server has named it.
  void ReturnToScene(BattleSkipType page);

  Any resultData;  // a `msg::Ref` of the mode's message, or what a replay has made; stays until the next one comes

 private:
  void OnSCScenePreEnter();

  const FightType fightType;
  const std::string resultPanelPath;
  Handle<Node> resultObjCache;
  Scope returning;
  bool isBegin = false, holdsResultAsset = false;
};

// A resolve whose result is the last message of one class. Most need no class of their own:
//   ResolveOf<msg::SCCrawlTowerFightSettle>::Entry(FightType::CrawlTower, BattleResolveBase::settlementResult)
template <class M>
class ResolveOf : public BattleResolveBase {
 public:
  using BattleResolveBase::BattleResolveBase;
  static ResolveEntry Entry(FightType fightType, const char* resultPanelPath) {
    return ResolveEntry::Of<ResolveOf>(fightType, fightType, resultPanelPath);
  }

  void RegistSocketHandler() override {
    talk::Hear(Lasting(), M::Id, [this](const Message& message) {
      const msg::Ref<M> result = message.Share<M>();
      resultData = result;
      if (result) OnResult(*result);
    });
  }

 protected:
  virtual void OnResult(const M&) {}
};

#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/settlement/Settlement.h"
#include "engine/widgets/Button.h"

class HeroExpPanel;
class RewardPanel;
class StarCdtPanel;
namespace msg {
struct SCRunMapRaidSettle;
}

// What a victory over monsters has brought: the banner, then experience, stars and rewards.
class NormalBattleResult : public BattleResultBase {
 public:
  NormalBattleResult();
  void ShowResult(bool isWin) override;
  void ShowResultInScene(const msg::Ref<msg::SCRunMapRaidSettle>& resultData);  // on a run map, outside of a battle
  void OpenResultPage(bool isWin, msg::Ref<msg::RaidSettleInfo> commonData);    // only banner and rewards
  void SetRewardShow();                                                         // hurries on to the rewards, once
  FightType GetFightType() const { return fightType; }

  void OnCreate() override;

 private:
  void StartShowNormalResult();
  void ShowSettlement();
  void ShowBanner();
  Routine ShowIntermediateVictory();
  Routine ShowBannerLate();
  Routine HurryAfter(float seconds);
  Routine ShowExperience();
  void PlayStarPanel();
  void ShowRewardsAfterGuide();
  void DelayShowRewardPanel();

  Ui<HeroExpPanel> heroExpPanel;
  Ui<StarCdtPanel> starCdtPanel;
  Ui<RewardPanel> rewardPanel;
  Ui<Node> winRoot{this, "winRoot"};
  Ui<Button> winNextButton{this, "winNextButton", &NormalBattleResult::SetRewardShow};
  Ui<Button> winButNoSettleBtn{this, "winButNoSettleBtn", &NormalBattleResult::NextClick};

  Settlement settlement;
  FightType fightType = FightType::None;
  Running showingExperience;
  bool isAridyClick = false, oneClick = false;  // the heroes have had their time; it has been hurried
};

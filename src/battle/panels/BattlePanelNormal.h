#pragma once
#include "battle/panels/BattlePanel.h"

class BattleComboCountdownPanel;
class BattleConfigPanel;
class BattleControlPanel;
class BattleFormationUI;
class BattleHeroPanel;
class BattleResultPanel;
class BattleRoundPanel;
class BattleSecretPlaceScorePanel;
class BattleTeamPanel;
class BattleUIBaseModule;
class BossDetailInfoPanel;
class BossInfoPanel;
class Button;
class FleetTabArea;
class NewSequentialLine;
class QuickTalk;
class SkillRunnerPanel;
class UIQiejingMgr;

// The whole display of ordinary battles and of replays. It makes way while a final skill plays.
class BattlePanelNormal : public BattlePanel {
 public:
  BattlePanelNormal();
  ~BattlePanelNormal() override;

  Ui<BattleRoundPanel> roundNumPanel{this, "roundNumPanel"};
  Ui<BattleSecretPlaceScorePanel> secretScorePanel{this, "secretScorePanel"};
  Ui<BattleHeroPanel> heroPanel{this, "heroPanel"};
  Ui<BattleTeamPanel> teamPanelAlly{this, "teamPanelAlly"}, teamPanelEnemy{this, "teamPanelEnemy"};
  Ui<BattleControlPanel> controlPanel{this, "controlPanel"};
  Ui<SkillRunnerPanel> skillRunnerPanel{this, "skillRunnerPanel"};
  Ui<BattleComboCountdownPanel> comboCountdownPanel{this, "comboCountdownPanel"};
  Ui<NewSequentialLine> sequentialLine{this, "sequentialLine"};
  Ui<BattleFormationUI> leftFormationUI{this, "leftFormationUI"}, rightFormationUI{this, "rightFormationUI"};
  Ui<FleetTabArea> leftCampFleetTab{this, "leftCampFleetTab"}, rightCampFleetTab{this, "rightCampFleetTab"};
  Ui<OneShotObject> battleStartEffect{this, "battleStartEffect"};
  Ui<UIQiejingMgr> qiepingObj{this, "qiepingObj"};
  Ui<BossInfoPanel> bossInfoPanel{this, "bossInfoPanel"};
  Ui<BossDetailInfoPanel> bossDetailInfoPanel{this, "bossDetailInfoPanel"};
  Ui<BattleConfigPanel> configPanel{this, "configPanel"};
  Ui<BattleResultPanel> resultPanel{this, "resultPanel"};
  Ui<QuickTalk> quickTalk{this, "quickTalk"};
  Ui<Button> bossDetailButton{this, "bossDetailButton", &BattlePanelNormal::ShowBossDetailInfoPanel};
  Ui<Button> ultimateChallengeDetailButton{this, "ultimateChallengeDetailButton",
                                           &BattlePanelNormal::ShowUltimateChallengeDetailInfoPanel};
  float BattleStartEffectDuration() const;

  void OnCreate() override { Reset(); }
  void SetResultAction(ResultAction action) override;
  void Reset() override;
  void Init() override;
  void DeadCamera() override { ClearTheScreen(); }
  void ResultCamera() override { ClearTheScreen(); }
  void Result() override;
  void OnBattleOver() override;
  void Hide() override;

  // BattlePanelNormalTurns.cpp
  void RoundBegin(int roundNum, int maxRoundNum, bool isLast) override;
  void OnSequenctialUpdate(const BattleSequential& seq) override;
  void SailorActionReady(BattleHero* unit, const BattleSequential& seq) override;
  bool IsShowSkillRunnerPanel(const BattleHero* unit) const override;
  void SailorSubActionQueue(BattleHero* unit, SkillClassType skillClass, int skillIndex) override;
  void SailorSubAction(BattleHero* unit, BattleHeroSkill* skill, const BattleSequential& seq) override;
  void OnSpecialCameraSkillEnter(BattleHeroSkill* skill) override;
  void OnSpecialCameraSkillLeave() override;

  void SailorDead(BattleHero* unit) override { OnHeroFormationInfoUpdate(unit); }
  void SailorRevive(BattleHero* unit) override { OnHeroFormationInfoUpdate(unit); }
  void SailorHpChange(BattleHero* unit) override;
  void OnBuffOn(BattleBuffBase* buff) override;
  void OnBuffOff(BattleBuffBase* buff) override;
  void OnHeroFormationInfoUpdate(BattleHero* hero) override;
  void UpdateHpValue() override;

  void UpdateActionPoint() override;
  void UpdateHunNum_Consume() override;
  void OnHeroCostActionPointChage(BattleHero* hero) override;
  void OnHeroSlience(BattleHero* hero) override;
  void OnHeroUnSlience(BattleHero* hero) override { OnHeroSlience(hero); }
  void OnHeroSlienceSlots(BattleHero* hero, const Slots& skillClass, const Slots& skillIndex) override;
  void OnHeroUnSlienceSlots(BattleHero* hero, const Slots& skillClass, const Slots& skillIndex) override;
  void RefreshSkillRunnerPanel() override;

  void ShowComboCountdownPanel(float countDown, float countDownMax) override;
  void HideComboCountdownPanel() override;
  void OnComboCountDownDone() override;

  void PlayBattleStartEffect() override;
  void PlayQiepingEffect(int type) override;
  void HideQiepingEffect() override;
  void ShowBossInfoPanel(int heroId, int level) override;
  void HideBossInfoPanel() override;
  void ShowBossDetailInfoPanel() override;
  void HideBossDetailInfoPanel() override;
  void ShowUltimateChallengeDetailInfoPanel();
  void ShowConfigPanel() override;
  void HideConfigPanel() override;
  void ShowSkipTip() override;
  void OnAnalysisLowFPS() override;
  void SetAuto(bool isAuto) override;
  void SetSpeedType(FightSpeedType speedType) override;

 private:
  // What the running skill has changed, to be undone at the end of the turn.
  struct SkillTraces {
    bool isFinalSkill = false, isSpecialCamera = false;
    Handle<BattleHero> finalCaster{};
    std::optional<FightCampEnum> endSkillCamp{};
  };

  std::array<BattleUIBaseModule*, 9> MainModules() const;  // but for the skill buttons, which not every turn shows
  void SetMainModulesShown(bool isShown);
  void OfferSkillsOf(BattleHero* unit);
  void InitTeams(BattleViewCtrl& battle);
  void ClearOverlays();
  void ClearTheScreen();

  SkillTraces last;
};

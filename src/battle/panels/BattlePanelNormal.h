/*
 * Declares the display that joins all child panels of an ordinary battle and routes the battle's
 * events to them. Its methods fall into two groups: one builds and clears the screen, the other
 * follows the turns. They share `last`, which a skill's start fills and its end undoes, and which
 * Reset empties. Listen subscribes the handlers and Init fills the panels from the current battle;
 * handlers that need a battle check for one, since events may arrive before Init.
 */
#pragma once
#include "battle/panels/BattlePanel.h"

class BattleComboCountdownPanel;
class BattleConfigPanel;
class BattleControlPanel;
class BattleFormationUI;
class BattleHeroPanel;
class BattleHeroSkill;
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
  // Both are defined in the .cpp, which includes the panel types that are only declared above.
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
  // Fired by PlayBattleStartEffect and cleared with the other overlays, so a reset in the middle
  // of it stops it.
  Ui<OneShotObject> battleStartEffect{this, "battleStartEffect"};
  Ui<UIQiejingMgr> qiepingObj{this, "qiepingObj"};
  Ui<BossInfoPanel> bossInfoPanel{this, "bossInfoPanel"};
  Ui<BossDetailInfoPanel> bossDetailInfoPanel{this, "bossDetailInfoPanel"};
  Ui<BattleConfigPanel> configPanel{this, "configPanel"};
  Ui<BattleResultPanel> resultPanel{this, "resultPanel"};
  Ui<QuickTalk> quickTalk{this, "quickTalk"};
  // Shown by Init only when the battle has a boss whose details can be looked up; any clearing of
  // the overlays hides it again.
  Ui<Button> bossDetailButton{this, "bossDetailButton", &BattlePanelNormal::ShowBossDetailInfoPanel};
  // Belongs to battles of the UltimateChallenge type alone.
  Ui<Button> ultimateChallengeDetailButton{this, "ultimateChallengeDetailButton",
                                           &BattlePanelNormal::ShowUltimateChallengeDetailInfoPanel};
  float BattleStartEffectDuration() const;

  // Starts out blank, so nothing placed in the layout shows before Init.
  void OnCreate() override { Reset(); }
  void SetResultAction(ResultAction action) override;
  void Reset() override;
  void Init() override;
  // Keeps the result panel and any open question, which ResultCamera and OnBattleOver treat
  // differently.
  void DeadCamera() override { ClearTheScreen(); }
  void ResultCamera() override;
  void Result() override;
  void OnBattleOver() override;
  void Hide() override;

  // Pauses the battle, so it has to be paired with HideBossDetailInfoPanel.
  void ShowBossDetailInfoPanel();
  void HideBossDetailInfoPanel();
  void ShowUltimateChallengeDetailInfoPanel();
  void ShowConfigPanel();
  void HideConfigPanel();

  // BattlePanelNormalTurns.cpp
  void Listen() override;
  void RoundBegin(int roundNum, int maxRoundNum, bool isLast);
  void OnSequenctialUpdate(const BattleSequential& seq) override;
  // A turn passes through ready, queue, begin and end. Ready offers the skills, queue marks the
  // chosen one, begin shows its name and may hide the modules, and end brings them back.
  void SailorActionReady(BattleHero* unit, const BattleSequential& seq);
  void SailorSubActionQueue(BattleHero* unit, SkillClassType skillClass, int skillIndex);
  void SailorSubAction(BattleHero* unit, BattleHeroSkill* skill, const BattleSequential& seq);
  void SailorSubActionEnd(BattleHero* unit) override;

  // Death and revival both redraw the unit's entry in its camp's formation.
  void SailorDead(BattleHero* unit) { OnHeroFormationInfoUpdate(unit); }
  void SailorRevive(BattleHero* unit) override { OnHeroFormationInfoUpdate(unit); }
  void SailorHpChange(BattleHero* unit) override;
  // Each buff goes to the acting unit's panel and to the hp bars; an override that skips the base
  // would starve the bars.
  void OnBuffOn(BattleBuffBase* buff) override;
  void OnBuffOff(BattleBuffBase* buff) override;
  void OnHeroFormationInfoUpdate(BattleHero* hero) override;
  // Redraws the totals of both camps, whichever unit was hit.
  void UpdateHpValue();

  void PlayBattleStartEffect() override;
  void PlayQiepingEffect(int type) override;
  void ShowBossInfoPanel(int heroId, int level) override;
  void HideBossInfoPanel() override;
  void ShowSkipTip() override;
  void CloseQuickTalk() override;
  void SetAuto(bool isAuto) override;
  void SetSpeedType(FightSpeedType speedType) override;

 private:
  using Slots = std::vector<int>;

  // What the running skill has changed, to be undone at the end of the turn.
  struct SkillTraces {
    // A final skill hides the main modules, a special camera only the hp bars; one skill can do
    // both.
    bool isFinalSkill = false, isSpecialCamera = false;
    // Whose skills are offered again afterwards. If the unit is gone by then, the buttons stay
    // hidden.
    Handle<BattleHero> finalCaster{};
    // Stays empty unless a skill marked as an end ran, and then the combo counter is left alone.
    std::optional<FightCampEnum> endSkillCamp{};
  };

  std::array<BattleUIBaseModule*, 9> MainModules() const;  // but for the skill buttons, which not every turn shows
  void SetMainModulesShown(bool isShown);
  // False for null, for units the player does not own, and for units forced to act as robots.
  static bool IsShowSkillRunnerPanel(const BattleHero* unit);
  // Also hides the buttons when the unit is not one to offer, so another unit's skills never stay
  // up.
  void OfferSkillsOf(BattleHero* unit);
  void PopupSkillName(const std::string& skillName, bool isFinal);
  void OnSpecialCameraSkillEnter(BattleHeroSkill* skill);
  void OnSpecialCameraSkillLeave();
  void UpdateActionPoint(BattleHero* unit);
  void UpdateHunNum_Consume();
  void OnHeroCostActionPointChage(BattleHero* hero);
  void OnHeroSlience(BattleHero* hero);  // by the ids of skills, which the unit keeps, or by their slots
  void OnHeroUnSlience(BattleHero* hero) { OnHeroSlience(hero); }
  void OnHeroSlienceSlots(BattleHero* hero, const Slots& skillClass, const Slots& skillIndex);
  void OnHeroUnSlienceSlots(BattleHero* hero, const Slots& skillClass, const Slots& skillIndex);
  void RefreshSkillRunnerPanel();
  // The bar gets the share of time left; a maximum of 0 gives 0 rather than a division by zero.
  void ShowComboCountdownPanel(float countDown, float countDownMax);
  void HideComboCountdownPanel();
  void OnComboCountDownDone();
  void HideQiepingEffect();
  void OnAnalysisLowFPS();
  void InitTeams(BattleViewCtrl& battle);
  void ClearOverlays();
  void ClearTheScreen();

  // Taken and emptied in one step at the end of an action, so a second end undoes nothing.
  SkillTraces last;
};

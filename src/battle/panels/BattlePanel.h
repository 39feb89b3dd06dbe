#pragma once
#include "battle/FightSpeedType.h"
#include "battle/exports/FightExport.h"
#include "battle/panels/popups/PopupTextArgs.h"
#include "engine/templates/Ui.h"

class BattleBuffBase;
class BattleComboPanel;
class BattleHeroSkill;
class BattleHpBarPanel;
class BattlePopupTextPanel;
class BattleSequential;
class BattleSkillNamePanel;
class BattleTotalDamagePanel;
class BattleViewCtrl;
class OneShotObject;

// All that lies on the screen during a battle, and all that the battle may tell it. Hooks come before `Init` too, and
// `Init` comes again after each reconnect.
class BattlePanel : public Component {
 public:
  using ResultAction = Callback<void(bool isWin, const Any& param)>;
  using Slots = std::vector<int>;

  BattlePanel();
  ~BattlePanel() override;
  static BattleViewCtrl* viewCtrl();

  Ui<BattleHpBarPanel> hpBarPanel{this, "hpBarPanel"};
  Ui<BattlePopupTextPanel> popupTextPanel{this, "popupTextPanel"};
  Ui<BattleComboPanel> comboPanel{this, "comboPanel"};
  Ui<BattleSkillNamePanel> skillNamePanel{this, "skillNamePanel"};
  Ui<BattleTotalDamagePanel> totalDamagePanel{this, "totalDamagePanel"};
  Ui<Node> netExceptionTip{this, "netExceptionTip"};
  Ui<OneShotObject> winEffect{this, "winEffect"};

  // Its life.
  virtual void SetResultAction(ResultAction) {}
  virtual void Reset() = 0;
  virtual void Init() = 0;
  virtual void DeadCamera() = 0;
  virtual void ResultCamera() = 0;
  virtual void Result();
  virtual void OnBattleOver() = 0;
  virtual void Hide() = 0;

  // Rounds and turns.
  virtual void RoundBegin(int /*roundNum*/, int /*maxRoundNum*/, bool /*isLast*/) {}
  virtual void RoundFinish() {}
  virtual void OnSequenctialUpdate(const BattleSequential&) {}
  virtual void SailorActionReady(BattleHero*, const BattleSequential&) {}
  virtual bool IsShowSkillRunnerPanel(const BattleHero*) const { return false; }
  virtual void SailorSubActionRequest(BattleHero*, SkillClassType, int /*skillIndex*/) {}
  virtual void SailorSubActionQueue(BattleHero*, SkillClassType, int /*skillIndex*/) {}
  virtual void SailorSubAction(BattleHero*, BattleHeroSkill*, const BattleSequential&) {}
  virtual void SailorSubActionEnd(BattleHero* hero);
  virtual void OnSpecialCameraSkillEnter(BattleHeroSkill*) {}
  virtual void OnSpecialCameraSkillLeave() {}
  virtual void PopupSkillName(const std::string& skillName, bool isFinal);
  virtual void OnChangeSkillGroup() {}

  // What befalls a unit.
  virtual void SailorDead(BattleHero*) {}
  virtual void SailorRevive(BattleHero*) {}
  virtual void SailorHpChange(BattleHero*) {}
  virtual void SailorSheildBuff(BattleHero* target, int isOn, int value);
  virtual void SailorMiss(BattleHero* unit);
  virtual void ShowPopupText(const PopupTextArgs& args);
  virtual void OnBuffOn(BattleBuffBase* buff);
  virtual void OnBuffOff(BattleBuffBase* buff);
  virtual void OnHeroFormationInfoUpdate(BattleHero*) {}
  virtual void UpdateHpValue() {}
  virtual void RefreshHpBarPanel();
  virtual void DoSkillRefreshHpBarPanel(BattleHero* hero, float duration);

  // What it can cast. Skills are silenced by their ids, which the unit keeps, or by their slots.
  virtual void UpdateActionPoint() {}
  virtual void UpdateHunNum_Consume() {}
  virtual void OnHeroCostActionPointChage(BattleHero*) {}
  virtual void OnHeroSlience(BattleHero*) {}
  virtual void OnHeroUnSlience(BattleHero*) {}
  virtual void OnHeroSlienceSlots(BattleHero*, const Slots& /*skillClass*/, const Slots& /*skillIndex*/) {}
  virtual void OnHeroUnSlienceSlots(BattleHero*, const Slots& /*skillClass*/, const Slots& /*skillIndex*/) {}
  virtual void RefreshSkillRunnerPanel() {}

  // Chains of hits.
  virtual void ComboUpdate(FightCampEnum camp, int comboValue);
  virtual void ForceComboUpdate(int comboValue) { SetComboCountForce(comboValue); }
  virtual void ShowComboPanel(FightCampEnum camp);
  virtual void AddComboCount(int count);
  virtual void SetComboCount(int count);
  virtual void SetComboCountForce(int count);
  virtual void HideComboPanel();
  virtual void ShowComboCountdownPanel(float /*countDown*/, float /*countDownMax*/) {}
  virtual void HideComboCountdownPanel() {}
  virtual void OnComboCountDownDone() { HideComboCountdownPanel(); }
  virtual void OnTotalDamageShow(FightCampEnum camp, int totalDamage) { ShowTotalDamage(camp, totalDamage); }
  virtual void ShowTotalDamage(FightCampEnum camp, int totalDamage);
  virtual void HideTotalDamage();

  // Banners, cuts and dialogs.
  virtual void PlayBattleStartEffect();
  virtual void PlayWinEffect();
  virtual void ClearWinEffect();
  virtual void PlayQiepingEffect(int /*type*/) {}
  virtual void HideQiepingEffect() {}
  virtual void ShowNetExceptionPanel();
  virtual void HideNetExceptionPanel();
  virtual void ShowBossInfoPanel(int /*heroId*/, int /*level*/) {}
  virtual void HideBossInfoPanel() {}
  virtual void ShowBossDetailInfoPanel() {}
  virtual void HideBossDetailInfoPanel() {}
  virtual void ShowConfigPanel() {}
  virtual void HideConfigPanel() {}
  virtual void ShowSkipTip() {}
  virtual void CloseQuickTalk() {}
  virtual void OnAnalysisLowFPS() {}

  // As the server has confirmed them.
  virtual void SetAuto(bool /*isAuto*/) {}
  virtual void SetSpeedType(FightSpeedType) {}

 protected:
  void ClearPassingThings();  // the skill's name, counters, floating texts, and the network's tip
};

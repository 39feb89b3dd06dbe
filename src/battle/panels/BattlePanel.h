#pragma once
#include "battle/exports/FightExport.h"
#include "battle/FightSpeedType.h"
#include "battle/panels/popups/PopupTextArgs.h"
#include "engine/templates/Ui.h"

class BattleBuffBase;
class BattleComboPanel;
class BattleHpBarPanel;
class BattlePopupTextPanel;
class BattleSequential;
class BattleSkillNamePanel;
class BattleTotalDamagePanel;
class BattleViewCtrl;
class OneShotObject;

// All that lies on the screen during a battle. It hears the battle's events, and is told directly what has none. Both
// come before `Init` too, and `Init` comes again after each reconnect.
class BattlePanel : public Component {
 public:
  using ResultAction = Callback<void(bool isWin, const Any& param)>;

  BattlePanel();
  ~BattlePanel() override;
  static BattleViewCtrl* viewCtrl();
  Scope& Lasting() { return battle; }

  Ui<BattleHpBarPanel> hpBarPanel{this, "hpBarPanel"};
  Ui<BattlePopupTextPanel> popupTextPanel{this, "popupTextPanel"};
  Ui<BattleComboPanel> comboPanel{this, "comboPanel"};
  Ui<BattleSkillNamePanel> skillNamePanel{this, "skillNamePanel"};
  Ui<BattleTotalDamagePanel> totalDamagePanel{this, "totalDamagePanel"};
  Ui<Node> netExceptionTip{this, "netExceptionTip"};
  Ui<OneShotObject> winEffect{this, "winEffect"};

  // Its life.
  virtual void SetResultAction(ResultAction) {}
  virtual void Listen();  // until `Lasting` ends, or it is called again
  virtual void Reset() = 0;
  virtual void Init() = 0;
  virtual void DeadCamera() = 0;
  virtual void ResultCamera() = 0;
  virtual void Result();
  virtual void OnBattleOver() = 0;
  virtual void Hide() = 0;

  virtual void OnSequenctialUpdate(const BattleSequential&) {}
  virtual void SailorSubActionEnd(BattleHero*) { HideComboPanel(); }
  virtual void SailorRevive(BattleHero*) {}
  virtual void SailorHpChange(BattleHero*) {}
  virtual void OnHeroFormationInfoUpdate(BattleHero*) {}
  virtual void OnBuffOn(BattleBuffBase* buff);
  virtual void OnBuffOff(BattleBuffBase* buff);
  virtual void RefreshHpBarPanel();
  virtual void DoSkillRefreshHpBarPanel(BattleHero* hero, float duration);
  void SailorSheildBuff(BattleHero* target, int isOn, int value);
  void SailorMiss(BattleHero* unit);
  void ShowPopupText(const PopupTextArgs& args);

  // Chains of hits.
  void ComboUpdate(FightCampEnum camp, int comboValue);
  void ForceComboUpdate(int comboValue) { SetComboCountForce(comboValue); }
  void ShowComboPanel(FightCampEnum camp);
  void AddComboCount(int count);
  void SetComboCount(int count);
  void SetComboCountForce(int count);
  void HideComboPanel();
  void ShowTotalDamage(FightCampEnum camp, int totalDamage);
  void HideTotalDamage();

  // Banners, cuts and dialogs.
  virtual void PlayBattleStartEffect();
  virtual void PlayQiepingEffect(int /*type*/) {}
  virtual void ShowBossInfoPanel(int /*heroId*/, int /*level*/) {}
  virtual void HideBossInfoPanel() {}
  virtual void ShowSkipTip() {}
  virtual void CloseQuickTalk() {}
  void PlayWinEffect();
  void ClearWinEffect();
  void ShowNetExceptionPanel();
  void HideNetExceptionPanel();

  // As the server has confirmed them.
  virtual void SetAuto(bool /*isAuto*/) {}
  virtual void SetSpeedType(FightSpeedType) {}

 protected:
  void ListenToCounters();    // of combos and damage, which boards do without
  void ClearPassingThings();  // the skill's name, counters, floating texts, and the network's tip

 private:
  Scope battle;
};

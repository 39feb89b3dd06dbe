/*
 * Declares the bar that floats over a piece. Callers refresh its figures as a whole through
 * RefreshUI, while buffs, the counter icon and the attack frame are switched one at a time. The
 * piece arrives through the opening arguments.
 */
#pragma once
#include "battle/panels/bars/UIBuffMgr.h"
#include "engine/widgets/Plate.h"
#include "features/war_chess/pages/level_up/WCExpBar.h"
#include "scene/world_ui/SceneUI.h"
#include "ui/pictures/GroupSpriteKit.h"

class WCUnitHero;

// The bar over a piece: its health, its action points, its class, its buffs. It is opened with the piece.
class WCUIHero : public SceneUI {
 public:
  void RefreshUI();
  void SetApState(bool isShow);
  void SetCounterIcon(bool isShow, bool isCountered);
  void OnBuffInit(BattleHero& battleHero);
  void OnBuffOn(BattleBuffBase* buff) { buffMgr->OnBuffOn(buff); }
  void OnBuffOff(BattleBuffBase* buff) { buffMgr->OnBuffOff(buff); }
  void SetBeAttackState(bool isShow) { beAttackframe.SetActive(isShow); }
  WCExpBar* ExpBar() const;

 private:
  // Expects a Handle<WCUnitHero> as its argument; without one the bar stays unbound and RefreshUI
  // does nothing.
  void DoOpen(const Any& args) override;
  float HpPart() const;
  void SetApPos();
  void SetApCount(int ap);
  float GetSoulLocalHeight() const;
  void SetWorkIcon();

  Ui<Plate> hpSliderImg{this, "hpSliderImg"};
  Ui<GroupSpriteKit> workIcon{this, "workIcon"};
  Ui<GroupSpriteKit> counterIconSprite{this, "counterIcon"};
  Ui<Node> apParent{this, "apParent"}, apBgParent{this, "apBgParent"};
  Ui<Node> apPref{this, "apPref"}, apBgPref{this, "apBgPref"};
  Ui<Node> beAttackframe{this, "beAttackframe"};
  Ui<WCExpBar> expBar{this, "expBar"};
  Ui<UIBuffMgr> buffMgr{this, "buffMgr"};
  Setting<float> heightScale{this, "heightScale", 1};
  // Lit points by position, so entry 0 is the first point. It grows to the highest count shown so
  // far.
  std::vector<Handle<Node>> apList;
  Handle<WCUnitHero> hero;
};

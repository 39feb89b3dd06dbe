#pragma once
#include "battle/panels/bars/HealthBar.h"
#include "battle/panels/bars/UIBuffMgr.h"
#include "ui/pictures/GroupSpriteKit.h"

// Floats over one unit for a while after each change, or always.
class BattleHpBar : public Component {
 public:
  void Init(BattleHero& hero);
  void RefreshLevel();
  void OnHpChange(bool isForce);  // by force: without a trail
  void OnBuffOn(BattleBuffBase* buff);
  void OnBuffOff(BattleBuffBase* buff);

  void Show(float duration);
  void SetIsAlwaysShow(bool value);
  void Hide();
  bool IsShow() const;
  void Follow(bool areBarsShown);  // each frame

  Ui<HealthBar> hpBar{this, "hpBar"};
  Handle<BattleHero> curObj;

 private:
  bool SharesItsSide() const;  // with the heroes of other players
  void SetRefineMasterFrame(int refineMasterId);
  void Park() { node.SetLocalPosition({10000, 10000, 10000}); }

  Ui<Image> shieldBar{this, "shieldBar"}, painBar{this, "painBar"};
  Ui<UIBuffMgr> buffMgr{this, "buffMgr"};
  Ui<Text> roleName{this, "roleName"}, levelNum{this, "levelNum"};
  Ui<GroupSpriteKit> refineMasterFrame{this, "refineMasterFrame"};
  float leftTime = 0;
  bool isShow = false, isAlwaysShow = false;
};

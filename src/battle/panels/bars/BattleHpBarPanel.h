#pragma once
#include "battle/panels/bars/BattleHpBar.h"

// Keeps one floating bar for each unit, from when it is first needed.
class BattleHpBarPanel : public Component {
 public:
  static constexpr int Order = 1;  // once the camera has moved

  BattleHpBar& GetHpBar(BattleHero& hero);
  void OnHpChange(BattleHero& hero) { GetHpBar(hero).OnHpChange(false); }
  void DoSkillRefreshValue(BattleHero& hero, float duration);
  void RefreshValue();  // of all units
  void OnBuffOn(BattleBuffBase* buff);
  void OnBuffOff(BattleBuffBase* buff);

  void ShowAllHpBarsSwitch(bool isOn);
  bool IsAllShowOn() const { return isAllShowOn; }
  void HideAll();
  void Clear();

  // Whatever the bars themselves want.
  bool IsShow() const { return _isShow; }
  void Show() { _isShow = true; }
  void Hide() { _isShow = false; }

  void OnLateFrame() override;

 private:
  Cell<BattleHpBar> hpBarPrefab{this, "hpBarPrefab"};
  std::vector<Handle<BattleHpBar>> hpBars;
  bool isAllShowOn = false, _isShow = true;
};

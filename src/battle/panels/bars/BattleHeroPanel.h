#pragma once
#include "battle/panels/bars/HealthBar.h"
#include "battle/panels/bars/UIBarParticleCtrl.h"
#include "battle/panels/bars/UIBuffDetailCtrl.h"
#include "battle/panels/bars/UIBuffMgr.h"
#include "battle/panels/BattleUIBaseModule.h"
#include "engine/widgets/Plate.h"

// One action point.
class BattleHunItem : public Component {
 public:
  void SetPromotionIcon() { lit = theme::Paint::FilledGold; }
  void SetEnable(bool isEnable, bool isTween);
  bool IsLit() const { return isLit; }

 private:
  Ui<Plate> lit{this, "lit"};
  bool isLit = false;
};

// Whose turn it is: its portrait, health, anger, buffs and action points.
class BattleHeroPanel : public BattleUIBaseModule {
 public:
  void Init(BattleHero& unit);
  void Show() override;
  void UpdateHunNum();  // the points light up or go out one by one
  void OnFrame() override { ShowBars(false); }
  void OnStart() override { hpBarEffect->Follow(*hpBar); }

  Ui<UIBuffMgr> uiBuffMgr{this, "uiBuffMgr"};
  Cell<BattleHunItem> hunItemTemplate{this, "hunItemTemplate"};

 private:
  void ShowBars(bool immediately);
  Routine StepHunItems(int from, int to);

  Ui<TextureKit> heroTexture{this, "heroTexture"};
  Ui<HealthBar> hpBar{this, "hpBar"}, mpBar{this, "mpBar"};
  Ui<UIBarParticleCtrl> hpBarEffect{this, "hpBarEffect"};
  Ui<Node> iconAlly{this, "iconAlly"}, iconEnemy{this, "iconEnemy"}, hunPanel{this, "hunPanel"};
  Ui<Text> hunLabel{this, "hunLabel"};
  Ui<UIBuffDetailCtrl> buffDetail{this, "buffDetail"};

  Handle<BattleHero> curFightUnit;
  std::array<double, 5> drawn{};  // what the bars show
  int _hunNumSave = 0;
};

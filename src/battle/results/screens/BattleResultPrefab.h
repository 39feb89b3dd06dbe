#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/screens/StarEffectContr.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/TextureKit.h"

struct UIHeroResultMsg {
  int heroId, herolevel, heroexp;
};

class TestFightHeroRow : public Component {
 public:
  void SetData(const UIHeroResultMsg& hero);
  void OnFrame() override;

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> heroLevel{this, "heroLevel"}, heroExp{this, "heroExp"};
  Ui<Slider> expSlider{this, "expSlider"};
};

// Who has won, for modes without a screen of their own. After a developer's test fight it also shows how results move:
// those figures are drawn by lot.
class BattleResultPrefab : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;
  void ShowResult(const std::vector<int>& heroIds, bool isWin);  // with figures for these
  void OnFrame() override;

 private:
  Routine ShowNext();
  Routine ShowFigures(std::vector<UIHeroResultMsg> heroes);
  void SetLevelExpEffect(int gained);

  Ui<Node> winObj{this, "winObj"}, lose{this, "lose"}, figures{this, "figures"};
  Ui<Image> bgEffect{this, "bgEffect"};
  Ui<StarEffectContr> stareffect{this, "stareffect"};
  Ui<Text> coinLabel{this, "coinLabel"}, expLable{this, "expLable"}, expLevel{this, "expLevel"};
  Ui<Slider> slider{this, "slider"};
  Cell<TestFightHeroRow> prefab{this, "prefab"};
  Ui<Button> next{this, "next", &BattleResultPrefab::NextClick};
  float levelEnd = 0;  // where the slider is going
};

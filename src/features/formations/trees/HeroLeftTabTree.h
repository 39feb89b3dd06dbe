#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "features/formations/trees/ILeftTabTree.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

struct HeroCellData {
  int heroId = 0, fashionId = 0, level = 0, starNum = 0;
  float hpPercent = 1;
  bool isOn = false;  // stands in the formation
  bool isUnUsebale = false;
  bool isForcebale = false;  // and must stay there
};

class HeroCell : public ILeftTab {
 public:
  void UpdateData(const HeroCellData& hero);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<GroupSpriteKit> heroIconFrame{this, "heroIconFrame"}, starLabel{this, "starLabel"};
  Ui<Text> nameLabel{this, "nameLabel"}, levelLabel{this, "levelLabel"};
  Ui<Slider> hpBar{this, "hpBar"};
  Ui<Node> isOnSingal{this, "isOnSingal"}, grayMask{this, "grayMask"};
};

// Heroes who can be pressed into a formation and out of it. None of them is ever marked as chosen.
class HeroLeftTabTree : public LeftTabTreeOf<HeroCell> {
 public:
  std::vector<HeroCellData> heroes;  // in the order of the list

  HeroCellData* Find(int heroId);
  void Refresh() override;
  void SelectTab(int) override {}

 protected:
  void OnLeftTabClick(ILeftTab& tab) override { onTabClick(tab.index); }
};

#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIcon.h"

class HeroData;

// A hero who may take the field.
class WCHeroSelectionHeroItem : public Component {
 public:
  void SetItem(const HeroData& hero, Callback<void(int heroId)> onChosen);
  void Refresh();  // whether they are in the team, and how they feel
  void Choose() { choose->SetOn(true); }
  int HeroId() const { return heroId; }

 private:
  void ShowHeroItemInfo(bool isChosen);

  Ui<Toggle> choose{this, "choose", &WCHeroSelectionHeroItem::ShowHeroItemInfo};
  Ui<CommonIcon> avatar{this, "avatar"};
  Ui<Text> starText{this, "starText"}, nameText{this, "nameText"}, levelText{this, "levelText"};
  Ui<Node> inTeam{this, "inTeam"};
  Ui<Slider> hpSlider{this, "hpSlider"};
  Callback<void(int)> onChosen;
  int heroId = 0;
};

#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"
#include "ui/scrolling/PickedUpOrScrolled.h"

class HeroData;

// A hero in the strip below the board. Dragged along the strip they scroll it, dragged upward they take the field.
class WCHeroSelectCell : public PickedUpOrScrolled {
 public:
  void SetContent(const HeroData& hero, bool isChosen);
  int HeroId() const { return heroId; }

  void OnEnable() override;

 private:
  bool PickUp(PointerEvent& event) override;
  void Carry(PointerEvent& event) override;
  void LetGo(PointerEvent& event) override;
  void OnClickCell();
  void ShowHealth();
  void OnHeroHealed();

  Ui<Button> btn{this, "btn", &WCHeroSelectCell::OnClickCell};
  Ui<CommonIcon> avatar{this, "avatar"};
  Ui<GroupSpriteKit> typeIcon{this, "typeIcon"};
  Ui<Text> starText{this, "starText"}, levelText{this, "levelText"};
  Ui<Node> inTeam{this, "inTeam"}, selectObj{this, "selectObj"};
  Ui<Slider> hpSlider{this, "hpSlider"};

  int heroId = 0, level = 0;
  float hpPercent = 1;
};

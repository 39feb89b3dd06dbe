#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

class HeroData;

// One of the player's heroes, whom they may bring into the team.
class HeroSelectItem : public Component {
 public:
  Callback<void(const std::shared_ptr<HeroData>&)> chosen;
  void SetData(std::shared_ptr<HeroData> hero, bool isSelected, bool isBrought);

 private:
  void OnChoose() { chosen(heroData); }

  Ui<Button> card{this, "card", &HeroSelectItem::OnChoose};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroLevel{this, "heroLevel"}, heroPower{this, "heroPower"};
  Ui<Node> select{this, "select"}, playerChoose{this, "playerChoose"};
  std::shared_ptr<HeroData> heroData;
};
extern template ClassInfo& ClassInfo::Of<HeroSelectItem>();

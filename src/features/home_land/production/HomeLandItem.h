#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "protocol/home_land.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeBuildingProduceFormula;

// The picture, name and number of what a building makes of something.
void ShowProduct(const TableHomeBuildingProduceFormula& formula, TextureKit& icon, Text& name, Text& count);

// Something that a building can make, and how far it is; or an empty place of the page.
class HomeLandItem : public Component {
 public:
  using Chosen = Callback<void(const msg::Ref<msg::ProductionItem>&)>;

  void SetItemData(const TableHomeBuildingProduceFormula& formula, msg::Ref<msg::ProductionItem> data, Chosen chosen);
  void SetItemNone();

 private:
  void OnEnable() override;
  void OnClickItem();

  Ui<Button> card{this, "card", &HomeLandItem::OnClickItem};
  Ui<Node> noneItem{this, "noneItem"}, showItem{this, "showItem"};
  Ui<TextureKit> itemIcon{this, "itemIcon"};
  Ui<Text> itemName{this, "itemName"}, itemNum{this, "itemNum"}, energyValue{this, "energyValue"};
  Ui<Slider> energySlider{this, "energySlider"};
  Ui<Node> progress{this, "progress"}, lockIcon{this, "lockIcon"};
  Ui<Text> openCondition{this, "openCondition"};

  msg::Ref<msg::ProductionItem> productionItem;  // none while it is locked
  float reached = 0;
  Chosen clickItemAction;
};

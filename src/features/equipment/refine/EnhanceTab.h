#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableEquipUpgrade;

// The tab of the forge that raises what a piece does for the one hero it belongs to.
class EnhanceTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override { RefreshUI(Piece()); }
  void RefreshUI(std::shared_ptr<EquipData> piece);  // none: the same again

 private:
  void ShowCost(const TableEquipUpgrade& step);
  void OnClickEnhanceBtn();
  void OnClickDetailBtn();
  Routine Upgrade();

  Ui<Node> fullLevelObj{this, "fullLevelObj"}, contentObj{this, "contentObj"};
  Ui<Text> fullText{this, "fullText"}, upText{this, "upText"}, downText{this, "downText"};
  Cell<CommonIcon> costItem{this, "costItem"};
  Ui<GroupSpriteKit> costIcon{this, "costIcon"};
  Ui<Text> costMoneyNum{this, "costMoneyNum"};
  Ui<Button> enhanceBtn{this, "enhanceBtn", &EnhanceTab::OnClickEnhanceBtn};
  Ui<Button> detailBtn{this, "detailBtn", &EnhanceTab::OnClickDetailBtn};
  std::shared_ptr<EquipData> data;
  bool isMaterialEnough = true, isMoneyEnough = true;
};

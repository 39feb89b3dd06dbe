/*
 * Ties the buttons and the server's two upgrade replies to the code that shows a piece. Both
 * replies take the same path through ShowUpgraded, and a redraw goes through SetData, which also
 * keeps the piece. The flag left by its cost check decides whether TryUpgrade lets a click
 * through.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "features/equipment/upgrade/UpgradeTabListviewItem.h"
#include "protocol/equipment.h"
#include "ui/icons/CommonIconCreateTools.h"

// The tab of the forge that raises the level of a piece, step by step or as far as it goes.
class EquipUpgradeTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override { SetData(Piece()); }
  void SC_Upgrade(const msg::SCEquipmentUpdate& reply) { ShowUpgraded(reply.equipment); }
  void SC_UpgradeOneKey(const msg::SCEquipmentUpdateOneKey& reply) { ShowUpgraded(reply.equipment); }

 private:
  void OnEnable() override;
  void SetData(std::shared_ptr<EquipData> piece);
  void ShowLines(int nextLevel);
  void LoadCost(std::string_view costs);
  void CheckOneKeySwitchOpen();
  void ShowUpgraded(const msg::Ref<msg::Item>& item);
  Routine PlayEffect();

  bool TryUpgrade() const;
  void OnClickUpgrade();
  // The routine waits for the player's answer, so it is started here and the click returns.
  void OnClickOneKeyUpgrade() { Run(UpgradeOneKey()); }
  Routine UpgradeOneKey();
  std::string OneKeyQuestion(int aimLevel) const;
  void OnClickQuestion();

  Ui<Node> unFullLvShow{this, "unFullLvShow"}, FullLvShow{this, "FullLvShow"};
  Cell<UpgradeTabListviewItem> itemDemo{this, "itemDemo"};
  Ui<Text> costMoneyText{this, "costMoneyText"};
  Ui<CommonIconCreateTools> awardFather{this, "awardFather"};
  Ui<Button> upgradeButton{this, "upgradeButton", &EquipUpgradeTab::OnClickUpgrade};
  Ui<Button> oneKeyButton{this, "oneKeyButton", &EquipUpgradeTab::OnClickOneKeyUpgrade};
  Ui<Button> questionButton{this, "questionButton", &EquipUpgradeTab::OnClickQuestion};

  // Null until SetData has been given a piece, which is why UpgradeOneKey tests it first.
  std::shared_ptr<EquipData> equipData;
  // The last result of LoadCost, for money and materials together. It is not renewed at the top
  // level.
  bool moneyEnough = true;
};

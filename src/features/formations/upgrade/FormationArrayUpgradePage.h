#pragma once
#include "data/formations/ArrayData.h"
#include "features/equipment/upgrade/CommonUpgradeTab.h"
#include "features/formations/trees/ArrayLeftTabTree.h"
#include "features/formations/upgrade/FormationPosUnlockCell.h"
#include "features/heroes/info/HeroPropertyRow.h"
#include "features/heroes/levels/ExpMaterials.h"
#include "ui/pages/QXPage.h"

struct TableFormationLev;

struct FormationArrayUpgradePageParams {
  std::shared_ptr<ArrayData> arrayData;
};

// Where a layout rises by items of the bag, and gold: what it adds to everybody, and how many may assist.
class FormationArrayUpgradePage : public QXPage {
 public:
  using Parameter = FormationArrayUpgradePageParams;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;
  void DoReturn() override;
  void DoClose(bool immediately) override;

 private:
  struct Gain {
    int64_t points = 0;  // all that the materials give, also what no longer fits
    int levels = 0, used = 0;
    float percent = 0;
  };
  Gain GainOfChoice() const;
  int64_t Room() const;
  bool IsFullLevel() const;
  int LevelNow() const { return _curArray->CurLevel; }

  void Choose(const ExpItems& items);
  void ShowChoice();
  void ShowBonuses(int level, int nextLevel);
  void ShowAssistPlaces(int level, int nextLevel);
  void OnAutoAddButtonClick(bool isOn);
  void ChooseAutomatically();
  void OnOpenAddMeterialPage();
  void OnPresentClick();
  void OnClickDetail();
  Routine Upgrade();
  Routine PlayEffects(int flying, int oldLevel);
  void Release();

  Ui<Text> arrayName{this, "arrayName"}, arrayDesc{this, "arrayDesc"};
  LayoutShape shape{this};
  Ui<CommonUpgradeTab> upgradeTab{this, "upgradeTab"};
  UiList<FormationPosUnlockCell> unlockCells{this, "unlockCells", 5};
  Cell<HeroPropertyRow> propCells{this, "propCells"};
  Ui<Node> noProps{this, "noProps"};
  Ui<Button> detailBtn{this, "detailBtn", &FormationArrayUpgradePage::OnClickDetail};
  std::shared_ptr<ArrayData> _curArray;
  ExpItems SelectedCellDatas, lastSelectItems;
  bool isAutomatic = false;  // nobody has chosen by hand what is shown
  bool isUpgrading = false;  // from the request until the bar has come to rest
};

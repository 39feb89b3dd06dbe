#pragma once
#include "engine/widgets/Toggle.h"
#include "features/equipment/list/EquippedItem.h"
#include "features/equipment/refine/melting/MeltingBar.h"
#include "features/equipment/refine/RefineInherit.h"
#include "ui/lists/B3LoopScrollRectAction.h"

// The forge's list of equipment: what the open tab can work on.
class RefineEquipBag : public Component {
 public:
  void OnCreate() override;
  void Init(RefineTabType type);
  void UpdateEquipItems();                          // of the kind that the player has chosen
  void Refresh();                                   // the same place in it, with what there is now
  void Mark() { scrollView->RefreshCells(); }       // what is chosen has changed
  int64_t Neighbour(int64_t guid, int step) const;  // 0: none
  void SetTitle(const std::string& text) { title = text; }

 private:
  void OnEnable() override;
  void Choose(int64_t guid);
  void FilterByHero(int heroId);
  void OnClickShaiXuanBtn();
  EquipChoice* Choice() const;

  Ui<Text> title{this, "title"}, emptyText{this, "emptyText"};
  UiList<Toggle> bagTab{this, "bagTab", 5};                                          // all, and each kind
  Ui<Button> shaixuan{this, "shaixuan", &RefineEquipBag::OnClickShaiXuanBtn};        // one hero's
  Ui<Button> weishaixuan{this, "weishaixuan", &RefineEquipBag::OnClickShaiXuanBtn};  // everybody's
  Ui<B3LoopVerticalScrollRect> scrollView{this, "scrollView"};
  Ui<MeltingBar> meltingRoot{this, "meltingRoot"};
  Ui<RefineInherit> inheritRoot{this, "inheritRoot"};

  RefineTabType tabType = RefineTabType::Refine;
  Equips allEquips;
  int shaiXuanHeroId = 0;  // 0: everybody's
};

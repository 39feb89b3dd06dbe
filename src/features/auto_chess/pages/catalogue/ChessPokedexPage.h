#pragma once
#include "engine/widgets/Dropdown.h"
#include "features/auto_chess/pages/catalogue/ChessPokedexChessDetail.h"
#include "features/auto_chess/pages/catalogue/ChessPokedexItem.h"
#include "ui/pages/QXPage.h"

struct TableAutoChessGroup;

// All heroes of auto-chess, by rarity, group and type, and one of them closely. Opened with a hero's id it shows them.
class ChessPokedexPage : public QXPage {
 public:
  static constexpr auto Intended = "overlap:.caption";  // an arrow over the list shows that it goes on
  void DoOpen() override;
  void OnSelectHero(const TableAutoChessHero& row);
  void SelectNext(bool next);

 private:
  void Init();
  void OpenWithHero();
  void RefreshAllItems();
  bool IsShown(const ChessPokedexItem& item) const {
    return item.IsChoosedItem(curRareValue, curGroupValue, curTypeValue);
  }
  void OnRareDropDownValueChanged(int option);
  void OnGroupDropDownValueChanged(int option);
  void OnTypeDropDownValueChanged(int option);
  void ManualClose();

  using Self = ChessPokedexPage;
  Ui<ChessPokedexChessDetail> DetailPanel{this, "DetailPanel"};
  Ui<Node> PodexPanel{this, "PodexPanel"};
  Cell<ChessPokedexItem> Prefab{this, "Prefab"};
  Ui<Dropdown> RareDropDown{this, "RareDropDown", &Self::OnRareDropDownValueChanged};
  Ui<Dropdown> GroupDropdown{this, "GroupDropdown", &Self::OnGroupDropDownValueChanged};
  Ui<Dropdown> TypeDropdown{this, "TypeDropdown", &Self::OnTypeDropDownValueChanged};
  Ui<Button> closeBtn{this, "closeBtn", &Self::ManualClose};

  std::vector<const TableAutoChessGroup*> allGroupList, allTypeList;  // as they can be chosen, after "all"
  int curRareValue = 0, curGroupValue = -1, curTypeValue = -1;
  int curSelectHeroId = 0;
  bool inited = false;
};

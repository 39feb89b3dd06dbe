#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/crafting/decomposing/EquipDecomposeItem.h"
#include "protocol/equipment_draws.h"
#include "tables/ItemStrings.h"
#include "ui/buttons/ButtonCDComponent.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"

class EquipInfo;

// Breaks equipment of the bag up into titanium. `OpenPage("ResolvePage", true)` counts for the limited draw, whose
// pieces have a number of their own for a day.
class EquipDecomposePage : public QXPage {
 public:
  static constexpr auto Intended = "fight:loopItem";  // what is given away for good is chosen anew
  static bool Sample() { return false; }
  void DoOpen() override;

  void Decompose();
  Routine DecomposeRefined();
  // For the page that chooses whole classes: whether there are any of them.
  bool SelectNormalEquips(bool isSelect);
  bool SelectHeroNoSuitEquips(bool isSelect);
  bool SelectHeroWithSuitEquips(bool isSelect);

 private:
  using Piece = std::shared_ptr<EquipData>;  // none for an empty place

  void InitPage();
  void SetDecomposeCount(int leftDecomposeCount, int maxDecomposeCount);
  void RefreshEquipScrollView();
  void ShowEmptyCard();
  bool IsSelected(const Piece& piece) const { return piece && std::ranges::count(guidList, piece->equipUid) > 0; }
  void SetSelectEquip(Piece piece);  // by value: its cell is filled anew
  bool Select(bool isSelect, const std::function<bool(const EquipData&)>& isMeant);
  void SetGetCoins();
  void ClearList();
  void SendDecompose();
  Routine OnDecomposed(ItemList gained, int left, int most);
  void OnExplain();
  void OnQuickDecompose();

  Ui<Text> decomposeGetNum{this, "decomposeGetNum"}, decomposeLimitTxt{this, "decomposeLimitTxt"};
  Ui<B3LoopVerticalScrollRect> scrollRect{this, "scrollRect"};
  Ui<Node> equipPage{this, "equipPage"}, emptyEquipPage{this, "emptyEquipPage"};
  Ui<Button> decomposeBtn{this, "decomposeBtn", &EquipDecomposePage::Decompose};
  Ui<Button> quickBtn{this, "quickBtn", &EquipDecomposePage::OnQuickDecompose};
  Ui<Button> explainBtn{this, "explainBtn", &EquipDecomposePage::OnExplain};
  Needs<ButtonCDComponent> cdCommponent{this};

  std::vector<Piece> pieces;
  std::vector<int64_t> guidList;  // those that are selected
  int64_t lastSelected = 0;
  int decomposeLimitCount = 0;
  bool isFromLimitBuyEquip = false;
  Handle<EquipInfo> card;
  static inline bool isRefineNaverTips = false;  // nobody is asked again about refined pieces
};

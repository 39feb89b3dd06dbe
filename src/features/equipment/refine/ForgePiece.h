#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/refine/holes/RefineGemItem.h"

// The piece on the anvil, with its holes for gems around it.
class ForgePiece : public Component {
 public:
  void Show(const std::shared_ptr<EquipData>& piece, bool showsHoles, bool hasHammer);
  void ShowName(const EquipData& piece);  // it tells how far the piece is refined
  void ShowHammer(bool isShown) { chuiZi.SetActive(isShown); }
  void ShowIcon(bool isShown) { equipIcon.SetActive(isShown); }
  Node* Anvil() const { return anvil; }

  void SetHoles(const EquipData& data);
  void SetSelectHoleIndex(int index);
  int GetSelectHoleIndex() const { return selectHoleIndex; }
  void ShowOpened(int index) { equipGems[index].ShowEffcet(true); }
  static int GetNextHoleNum(const EquipData& data);  // that can be punched; -1: none

 private:
  Ui<Text> equipName{this, "equipName"}, equipHeroName{this, "equipHeroName"};
  Ui<TextureKit> equipIcon{this, "equipIcon"};
  Ui<Node> gemRoot{this, "gemRoot"}, chuiZi{this, "chuiZi"}, anvil{this, "anvil"};
  UiList<RefineGemItem> equipGems{this, "equipGems", 6};
  int selectHoleIndex = 0;
};

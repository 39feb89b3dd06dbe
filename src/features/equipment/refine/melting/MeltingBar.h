/*
 * Declares the bar that gathers equipment for melting. It answers the equipment list through the
 * EquipChoice interface: Choose handles a press and Has tells whether a piece is selected.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/equipment/refine/EquipChoice.h"
#include "ui/pictures/TextureKit.h"

// What shall be melted down, and the furnace's buttons.
class MeltingBar : public EquipChoice {
 public:
  void Choose(const std::shared_ptr<EquipData>& piece) override { Run(Select(piece)); }
  bool Has(int64_t guid) const override { return std::ranges::count(selectGuids, guid) > 0; }
  void Refresh() override;
  void ResetSelectList();
  static Equips AllOf(EquipQuality quality);  // that nobody wears or has put work into

 private:
  void OnEnable() override;
  // Takes the pointer by value, so that the piece stays alive while the coroutine waits for an
  // answer.
  Routine Select(std::shared_ptr<EquipData> piece);
  void SelectAll(EquipQuality quality, bool isSelect);
  void SetSelected(int64_t guid, bool isSelect);
  void Show();
  void OnDecomposeEquips() { Run(Melt()); }
  void OnQuickMelting();
  Routine Melt();

  UiList<TextureKit> meltingEquipTrans{this, "meltingEquipTrans", 8};
  Ui<Node> emptyHint{this, "emptyHint"};
  Ui<Button> quickBtn{this, "quickBtn", &MeltingBar::OnQuickMelting};
  Ui<Button> meltBtn{this, "meltBtn", &MeltingBar::OnDecomposeEquips};
  // In the order of choice, without duplicates.
  std::vector<int64_t> selectGuids;
};

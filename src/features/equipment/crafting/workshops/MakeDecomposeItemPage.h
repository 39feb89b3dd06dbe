/*
 * Declares a work dialog that overrides the opening and the button press of WorkshopDialog and
 * handles the server's reply itself.
 */
#pragma once
#include "features/equipment/crafting/workshops/DecmItemParams.h"
#include "features/equipment/crafting/workshops/WorkshopDialog.h"
#include "protocol/crafting.h"

// Takes the ingredients of medicine apart.
class MakeDecomposeItemPage : public WorkshopDialog {
 public:
  using Parameter = DecmItemParams;
  static DecmItemParams Sample();
  MakeDecomposeItemPage() : WorkshopDialog(1, 5) {}
  void DoOpen() override;

 private:
  void Init(const DecmItemParams& param);
  void OnBtnClick() override;
  void SCDecomposeItem(const msg::SCDecomposeItem& reply);

  // Taken over by Init at the opening.
  bool isEntrustMedicineState = false;
};

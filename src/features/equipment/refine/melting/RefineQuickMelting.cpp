/*
 * Turns two toggles into events that select or deselect whole groups of equipment, and a button
 * into the event that starts the melting. The selection itself is kept by MeltingBar.
 */
#include "features/equipment/refine/melting/RefineQuickMelting.h"

#include "features/equipment/Events.h"
#include "features/equipment/refine/melting/MeltingBar.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<RefineQuickMelting> refineQuickMeltingEntry{"MessageBox_Smelt", PopUp};

void RefineQuickMelting::DoOpen() {
  QXPage::DoOpen();
  normalToggle->SetQuiet(false);
  heroToggle->SetQuiet(false);
}

void RefineQuickMelting::Choose(Toggle& toggle, EquipQuality quality, bool isOn) {
  // With nothing to melt in the group, the toggle goes back off and no event is sent.
  if (isOn && MeltingBar::AllOf(quality).empty()) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("equipIsEmpty");
    return toggle.SetQuiet(false);
  }
  EventManager::TriggerEvent(
      quality == EquipQuality::Normal ? CommonEvent::On_Equip_Select_Normal : CommonEvent::On_Equip_Select_Hero, isOn);
}

void RefineQuickMelting::OnClickMelting() {
  Close();
  EventManager::TriggerEvent(CommonEvent::On_Equip_QuickMelting);
}

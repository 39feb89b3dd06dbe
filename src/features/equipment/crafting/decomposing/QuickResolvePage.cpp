/*
 * Turns toggles into selections of whole equipment classes on the decompose page. DoOpen looks
 * that page up, each toggle change calls the matching Select method there, and the button starts
 * its Decompose. The selection itself lives in that page.
 */
#include "features/equipment/crafting/decomposing/QuickResolvePage.h"

#include "features/equipment/crafting/decomposing/EquipDecomposePage.h"

static PageClass<QuickResolvePage> quickResolvePageEntry{"QuickResolvePage", PopUp};

void QuickResolvePage::OnCreate() {
  for (int i = 0; i < selectBtns.Count(); ++i) selectBtns[i].onChange.Add([this, i](bool) { OnEquipSelect(i); });
}

void QuickResolvePage::DoOpen() {
  QXPage::DoOpen();
  page = PageManager::Instance().GetPage<EquipDecomposePage>();
  for (const auto& toggle : selectBtns) toggle->SetQuiet(false);
}

void QuickResolvePage::OnEquipSelect(int type) {
  // The order must match that of the toggles, whose index picks the method.
  constexpr std::array choose{&EquipDecomposePage::SelectNormalEquips, &EquipDecomposePage::SelectHeroNoSuitEquips,
                              &EquipDecomposePage::SelectHeroWithSuitEquips};
  if (!page || std::cmp_greater_equal(type, choose.size())) return;
  const bool isOn = selectBtns[type].On();
  const bool hasAny = ((*page).*choose[static_cast<size_t>(type)])(isOn);
  // Switching on a class without pieces takes the toggle back and says so.
  if (!isOn || hasAny) return;
  selectBtns[type].SetQuiet(false);
  Tip(T("equipIsEmpty"));
}

void QuickResolvePage::OnDecomposeClick() {
  if (page) page->Decompose();
  Close();
}

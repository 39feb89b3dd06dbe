/*
 * Keeps the list of pieces to melt and sends it off. Single presses come in through Select, whole
 * groups through events from the quick melting page, and both change selectGuids by way of
 * SetSelected. Show then redraws the bar and has the list above mark its pieces. Melt plays the
 * furnace effect, sends the request and clears the list once a reply has come.
 */
#include "features/equipment/refine/melting/MeltingBar.h"

#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"
#include "features/equipment/refine/melting/RefineMeltingEffectControl.h"
#include "features/equipment/refine/RefinePage.h"
#include "features/rewards/ShowReceived.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<MeltingBar> meltingBarEntry{"MeltingBar"};

Equips MeltingBar::AllOf(EquipQuality quality) {
  return All(Role().GetAllEquips(true), [=](const EquipData& piece) {
    // Hero pieces that belong to a suit are left out of the group; for other qualities the suit
    // doesn't matter.
    const bool isOfSuit = quality == EquipQuality::Hero && piece.GetEquipSuitId() != 0;
    return piece.quality == quality && !piece.IsEquiped() && piece.refineLevel == 0 && !isOfSuit;
  });
}

void MeltingBar::OnEnable() {
  On(CommonEvent::On_Equip_Select_Normal, [this](bool isSelect) { SelectAll(EquipQuality::Normal, isSelect); });
  On(CommonEvent::On_Equip_Select_Hero, [this](bool isSelect) { SelectAll(EquipQuality::Hero, isSelect); });
  On(CommonEvent::On_Equip_QuickMelting, &MeltingBar::OnDecomposeEquips);
}

void MeltingBar::SelectAll(EquipQuality quality, bool isSelect) {
  for (const auto& piece : AllOf(quality)) SetSelected(piece->equipUid, isSelect);
  Show();
}

void MeltingBar::SetSelected(int64_t guid, bool isSelect) {
  // Erasing first means that no guid is listed twice, even if its group is selected after the
  // piece itself. A piece selected again moves to the end.
  std::erase(selectGuids, guid);
  if (isSelect) selectGuids.push_back(guid);
}

Routine MeltingBar::Select(std::shared_ptr<EquipData> piece) {
  struct Silenced {
    bool refined = false, ofHeroes = false;  // until the client ends
  };
  if (piece->IsEquiped()) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("equipCannotMelting");
    co_return;
  }
  const bool isSelect = !Has(piece->equipUid);
  // Only adding a piece has a limit and questions; taking one out goes straight through.
  if (isSelect) {
    if (std::cmp_greater_equal(selectGuids.size(), TableConfig::maxMeltingEquips)) {
      Tip(T("MeltingCountLimit", TableConfig::maxMeltingEquips));
      co_return;
    }
    const int refined = piece->refineLevel;
    if (refined > 0 &&
        !co_await ConfirmOnce(The<Silenced>().refined, T("MeltingSureTile"), T("MeltingSureContent", refined)))
      co_return;
    // Refined pieces have had their question above, so a refined Hero piece asks once and not
    // twice.
    if (refined < 1 && piece->quality == EquipQuality::Hero &&
        !co_await ConfirmOnce(The<Silenced>().ofHeroes, T("Resolve_Title"), T("Resolve_Content")))
      co_return;
  }
  SetSelected(piece->equipUid, isSelect);
  Show();
}

void MeltingBar::Refresh() {
  // Drops pieces that can no longer be found, so that the next request doesn't name them.
  std::erase_if(selectGuids, [](int64_t guid) { return !BagExtraFunction::GetEquipItem(guid, false); });
  Show();
}

void MeltingBar::ResetSelectList() {
  selectGuids.clear();
  Show();
}

void MeltingBar::Show() {
  emptyHint.SetActive(selectGuids.empty());
  meltingEquipTrans.Show(selectGuids, [](TextureKit& picture, int64_t guid) {
    const auto piece = Role().EquipDataInBagByGuid(guid);
    if (piece && piece->dictData) picture.SetMain(piece->dictData->icon);
  });
  if (auto* list = node.GetAbove<RefineEquipBag>()) list->Mark();
}

void MeltingBar::OnQuickMelting() {
  // The page opens with both toggles off, so the selection has to start empty to agree with them.
  ResetSelectList();
  OpenPage("MessageBox_Smelt");
}

Routine MeltingBar::Melt() {
  auto* page = node.GetAbove<RefinePage>();
  if (!page) co_return;
  if (selectGuids.empty()) {
    Tip(T("Choose_Refine_3"));
    co_return;
  }
  // The selection can change during the wait below. The copy makes sure that the request holds
  // what was chosen when melting began.
  const auto guids = selectGuids;
  std::vector<int> ids;
  // The furnace has places for three pictures, but the request covers the whole selection: of 8
  // pieces, the first 3 are looked up for display and all 8 are sent.
  for (const int64_t guid : guids | std::views::take(3)) {
    if (const auto piece = Role().EquipDataInBagByGuid(guid)) ids.push_back(piece->equipId);
  }
  page->HoldBack(3);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_RefineMelting, nullptr, [ids](Node& effect) {
    if (auto* furnace = effect.GetBelow<RefineMeltingEffectControl>(true)) furnace->SetEquips(ids);
  });
  co_await Seconds(2.2f);
  const auto reply = co_await Ask(msg::CSEquipmentDecompose{.equipmentGuid = guids});
  // Without a reply the selection stays as it is, and the player can try again.
  if (!reply) co_return;
  ResetSelectList();
  page->List().UpdateEquipItems();
  ShowReceived(reply->items);
}

/*
 * Shows a medicine's card beside a list of heroes and keeps the two in step. DoOpen creates the
 * card if there is none yet, fills it, and only then builds the list, because choosing the first
 * hero writes that hero's guid into the card. When a use is reported, the card is drawn again, or
 * the page closes if the medicine is used up.
 */
#include "features/bag/medicine/MedicineItemPage.h"

#include "data/common/Qualities.h"
#include "features/bag/Events.h"
#include "features/bag/ItemTipsPage.h"
#include "features/bag/medicine/DragUseChooseHeroPage.h"
#include "features/bag/medicine/Medicines.h"
#include "ui/widgets/Spawn.h"

static PageClass<MedicineItemPage> medicineItemPageEntry{"MedicineItemPage"};

MedicineItemArgs MedicineItemPage::Sample() { return {DragUseChooseHeroPage::Sample()}; }

void MedicineItemPage::DoOpen() {
  QXPage::DoOpen();
  const auto [medicine, heroGuid] = Params().GetOr(Parameter{});
  held = HeldItem(medicine);
  if (!held.Cell()) return Close();
  if (!itemTipPage) itemTipPage = Spawn<ItemTipsPage>("restobundle/Pages/ItemTipsPage", *cardRoot);
  On(CommonEvent::ItemUseCallback, &MedicineItemPage::ItemUseCallback);
  ShowCard();
  InitHeroList(heroGuid);
}

void MedicineItemPage::InitHeroList(int64_t firstGuid) {
  auto takers = medicines::Takers();
  // Brings the wanted hero to the front and leaves the others best first. A guid that no hero has
  // changes nothing.
  std::ranges::stable_partition(takers, [=](const auto& taker) { return taker->heroGuid == firstGuid; });
  hero.Show(takers, [this](MedicineHeroItem& item, const auto& taker) {
    item.onChosen = [this](int64_t guid) {
      if (itemTipPage) itemTipPage->playerGuid = guid;
    };
    item.SetData(taker);
  });
  if (hero.Shown().empty()) return;
  // Switching off and then on forces a change, so ToggleChange reports the first hero even if the
  // toggle was on already.
  hero.Shown().front()->toggle->SetOn(false);
  hero.Shown().front()->toggle->SetOn(true);
}

void MedicineItemPage::ShowCard() {
  if (!itemTipPage) return;
  itemTipPage->DoOpenByResourcesLoad({.itemTipsType = ItemTipsType::MedicineItem, .bagCell = held.Cell()});
  itemTipPage->HideMask();
}

void MedicineItemPage::ItemUseCallback(const ItemUseResultMsg&) {
  if (held.Cell()) return ShowCard();
  Close();
}

void MedicineHeroItem::SetData(const std::shared_ptr<HeroData>& hero) {
  heroGuid = hero->heroGuid;
  heroName = hero->GetHeroName();
  star = T("StarLevel_Player", hero->star);
  heroIcon->SetData(std::string(hero->GetHeroIcon()), TextureType::HERO2D,
                    std::string(CommonMethod::GetHeroQualityFrameName(hero->heroQuality, false)),
                    std::to_string(hero->level));
}

void MedicineHeroItem::ToggleChange(bool isOn) {
  // The toggle that goes off stays silent, or it could overwrite the guid of the newly chosen
  // hero.
  if (isOn) onChosen(heroGuid);
}

/*
 * Shows the bonus for each card quality and marks the one that the hero has earned. Each item
 * fills its own bonus rows once, when created, from its cardQuality; opening the page only
 * switches the active marks.
 */
#include "features/formations/soul_cards/SoulCardMasterPage.h"

#include "base/Cells.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/soul_cards/SoulCards.h"

static PageClass<SoulCardMasterPage> soulCardMasterPageEntry{"SoulCardMasterPage", PopUp};
static Class<SoulCardMasterItem> soulCardMasterItemEntry{"SoulCardMasterItem"};

std::string SoulCardMasterItem::ShownValue(int property, double value) {
  const bool isPercent = CommonMethod::GetPropIsPercent(property);
  if (isPercent) value *= 100;
  const bool hasFraction = isPercent || property == msg::HeroPropEnum::speed;
  // Cuts to one decimal instead of rounding up. The small addition makes up for binary fractions:
  // 0.29 becomes 289.99999999999994 tenths, which would otherwise be cut to 28.9 instead of 29.
  const double shown = hasFraction ? std::trunc(value * 10 + 1e-6) / 10 : Round(value);
  return fmt::format("+{}{}", text::Of(shown), isPercent ? "%" : "");
}

void SoulCardMasterItem::OnCreate() {
  pref.Show(Cells<int, double>(SoulCards::MasterBonus(cardQuality)), [](EquipPropKeyValue& row, const auto& bonus) {
    const auto& [property, value] = bonus;
    row.SetKeyValue(CommonMethod::GetPropertyName(property), ShownValue(property, value));
  });
}

void SoulCardMasterItem::SetActiveState(bool isActive) {
  activeState.SetActive(isActive);
  unActiveState.SetActive(!isActive);
}

void SoulCardMasterPage::DoOpen() {
  QXPage::DoOpen();
  const auto hero = Role().GetHeroDataByGuid(Param<Parameter>());
  const auto earned = hero ? SoulCards::MasterQuality(hero->soulCards) : std::nullopt;
  // With no hero or no shared quality, all items are inactive.
  for (auto& item : cardMasters) item->SetActiveState(earned && *earned == item->cardQuality);
}

SoulCardMasterPage::Parameter SoulCardMasterPage::Sample() {
  const auto& formation = Role().GetCurFormationData();
  const auto captain = formation ? formation->GetCaptainHeroData() : nullptr;
  return captain ? Parameter{captain->heroGuid} : Parameter{};
}

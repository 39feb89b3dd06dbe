#include "features/formations/soul_cards/SoulCardMasterPage.h"

#include "base/Cells.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/soul_cards/SoulCards.h"
#include "tables/TableConfig.h"

static PageClass<SoulCardMasterPage> soulCardMasterPageEntry{"SoulCardMasterPage", PopUp};
static Class<SoulCardMasterItem> soulCardMasterItemEntry{"SoulCardMasterItem"};

std::string SoulCardMasterItem::ShownValue(int property, double value) {
  const bool isPercent = CommonMethod::GetPropIsPercent(property);
  if (isPercent) value *= 100;
  const bool hasFraction = isPercent || property == msg::HeroPropEnum::speed;
  const double shown = hasFraction ? std::trunc(value * 10 + 1e-6) / 10 : Round(value);
  return fmt::format("+{}{}", text::Of(shown), isPercent ? "%" : "");
}

void SoulCardMasterItem::OnCreate() {
  const std::string_view bonuses[] = {TableConfig::SoulCard_Master_Green, TableConfig::SoulCard_Master_Blue,
                                      TableConfig::SoulCard_Master_Purple, TableConfig::SoulCard_Master_Orange};
  const auto* own = At(bonuses, cardQuality);
  pref.Show(Cells<int, double>(own ? *own : ""), [](EquipPropKeyValue& row, const auto& bonus) {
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
  for (auto& item : cardMasters) item->SetActiveState(earned && *earned == item->cardQuality);
}

SoulCardMasterPage::Parameter SoulCardMasterPage::Sample() {
  const auto& formation = Role().GetCurFormationData();
  const auto captain = formation ? formation->GetCaptainHeroData() : nullptr;
  return captain ? Parameter{captain->heroGuid} : Parameter{};
}

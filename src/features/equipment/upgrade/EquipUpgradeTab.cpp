/*
 * Shows what the next level of a piece brings and costs, and asks the server for it. InitTab and
 * each matching reply pass through SetData, which redraws the lines and the price; LoadCost leaves
 * its verdict in moneyEnough for the upgrade clicks to read. A click only sends a request: the
 * piece changes when the reply reaches ShowUpgraded, which then starts the effect.
 */
#include "features/equipment/upgrade/EquipUpgradeTab.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "data/heroes/HeroData.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/equipment/refine/RefinePage.h"
#include "features/equipment/upgrade/EquipUpgradeOneKeyUtility.h"
#include "features/equipment/upgrade/EquipUpgradeUtility.h"
#include "framework/effects/CommonEffectManager.h"
#include "network/Talk.h"
#include "tables/ItemStrings.h"
#include "tables/TableEquipLevelUpdate.h"
#include "tables/TableEquipment.h"
#include "tables/TableEquipUpdateConfig.h"
#include "tables/TableEquipUpdateUI.h"
#include "ui/boxes/Confirm.h"
#include "ui/shared_pages/ExplainType.h"

static Class<EquipUpgradeTab> equipUpgradeTabEntry{"EquipUpgradeTab"};

using namespace EquipUpgradeUtility;
using enum msg::ItemBaseType;

namespace {
enum UpgradeSetting { PriceColor = 2, TooDearTip = 4, TooDearColor = 5, ClosesOneKey = 6 };

std::string_view SettingOf(int id) {
  const auto* row = tableEquipUpdateConfigDao.GetById(id);
  return row ? row->value : "";
}
}

void EquipUpgradeTab::OnEnable() {
  On(&EquipUpgradeTab::SC_Upgrade);
  On(&EquipUpgradeTab::SC_UpgradeOneKey);
}

void EquipUpgradeTab::InitTab(int64_t value) {
  const auto piece = Role().GetEquipByGuid(value, true);
  if (!piece || !piece->dictData) return;
  // A piece whose table row does not allow upgrades leaves the tab before anything of it is
  // loaded.
  if (piece->dictData->EquipmentUpgradeSwitch != 1) return BackList();
  RefineTabTemplete::InitTab(value);
  SetData(piece);
  CheckOneKeySwitchOpen();
}

void EquipUpgradeTab::SetData(std::shared_ptr<EquipData> piece) {
  equipData = std::move(piece);
  const int next = GetAimNextLv(*equipData);
  const bool isHighest = next == -1;
  // -1 means that there is no higher level. Then the other panel shows and no cost is loaded, as
  // there is no step to read it from.
  FullLvShow.SetActive(isHighest);
  unFullLvShow.SetActive(!isHighest);
  ShowLines(next);
  if (!isHighest) LoadCost(GetCost(GetByLevel(next), equipData->equipType));
}

// The level, and the main properties in the order of their kinds.
void EquipUpgradeTab::ShowLines(int nextLevel) {
  const bool isHighest = nextLevel == -1;
  constexpr int levelLine = 0;
  const auto* step = isHighest ? nullptr : GetByLevel(nextLevel);
  const auto gains = step ? GetKVByAttributeString(GetAttribute(*step, equipData->equipType)) : std::map<int, double>();
  // The map sorts by key: 0 puts the level first and the property ids follow in rising order. The
  // same key finds the icon and the name.
  std::map<int, UpgradeTabListviewItemData> lines;
  // At the top `to` is -1, which stays unseen because RefreshFullLv shows a text in its place.
  lines[levelLine] = {.from = static_cast<double>(equipData->equipLevel), .to = static_cast<double>(nextLevel)};
  for (const auto& prop : equipData->mainProps) {
    const auto gain = gains.find(prop->propId);
    // A value of 120 with a gain of 15 runs from 120 to 135. A property that the step does not
    // raise has the same value on both sides.
    lines[prop->propId] = {.from = prop->propValue, .to = prop->propValue + (gain == gains.end() ? 0 : gain->second)};
  }
  itemDemo.Show(lines, [isHighest](UpgradeTabListviewItem& view, auto& line) {
    auto& [kind, data] = line;
    if (const auto* look = tableEquipUpdateUIDao.GetById(kind)) {
      data.icon = look->icon;
      data.name = look->name;
    }
    if (isHighest) {
      view.RefreshFullLv(data);
    } else {
      view.Refresh(data);
    }
  });
}

// Money stands in for gold that is missing.
void EquipUpgradeTab::LoadCost(std::string_view costs) {
  const auto isGold = [](const msg::ItemBase& item) { return item.type == COIN3; };
  const auto all = CommonMethod::ParseItemBase(costs);
  const auto gold = Last(All(all, isGold));
  const int64_t price = gold ? gold->num : 0;
  // A price of 300 is met by 200 gold and 100 of the other coin. A cost without gold counts as a
  // price of 0.
  moneyEnough = Root().GetItemCountById(0, COIN3) + Root().GetItemCountById(0, COIN2) >= price;
  costMoneyText = price;
  // Chosen before the materials are looked at, so the colour speaks of money alone. With fewer
  // than three numbers the text keeps the colour it had.
  const auto parts = Numbers<float>(SettingOf(moneyEnough ? PriceColor : TooDearColor), ";");
  if (parts.size() >= 3) costMoneyText->SetColor({parts[0], parts[1], parts[2], 1});

  const ItemList materials = All(all, std::not_fn(isGold));
  awardFather->RefreshUI(&materials, true);
  // One material that falls short is enough to block the upgrade, so from here on the flag covers
  // more than money.
  for (const auto& item : materials)
    if (Root().GetItemCountById(item->id, item->type) < item->num) moneyEnough = false;
}

void EquipUpgradeTab::CheckOneKeySwitchOpen() { oneKeyButton.SetActive(SettingOf(ClosesOneKey) != "1"); }

bool EquipUpgradeTab::TryUpgrade() const {
  // Missing money and missing materials give the same tip, since the flag does not tell them
  // apart.
  if (!moneyEnough) Tip(std::string(SettingOf(TooDearTip)));
  return moneyEnough;
}

void EquipUpgradeTab::OnClickUpgrade() {
  if (TryUpgrade()) Ask(msg::CSEquipmentUpdate{.equipmentGuid = guid});
}

std::string EquipUpgradeTab::OneKeyQuestion(int aimLevel) const {
  std::string materials;
  for (const auto& item : EquipUpgradeOneKeyUtility::GetOneKeyCostItems(*equipData))
    materials += T("equipUpgradeOneKeyQuestionOther", item->num, CommonMethod::GetCommonName(item->id, item->type));
  return T("equipUpgradeOneKeyQuestion", EquipUpgradeOneKeyUtility::GetOneKeyCostMoney(*equipData), materials,
           aimLevel);
}

// Where no level is within reach the server says why.
Routine EquipUpgradeTab::UpgradeOneKey() {
  if (!equipData) co_return;
  // Kept before the question, since the tab may hold another piece by the time it is answered.
  const int64_t asked = guid;
  const int aim = GetAimNextLv(*equipData) == -1 ? -1 : EquipUpgradeOneKeyUtility::GetOneKeyAimLevel(*equipData);
  // Without an aim the request goes out with no question. Otherwise a no ends it here, and after a
  // yes the cost of the next level must still be covered.
  if (aim != -1 && (!co_await Confirm(OneKeyQuestion(aim)) || !TryUpgrade())) co_return;
  Ask(msg::CSEquipmentUpdateOneKey{.equipmentGuid = asked});
}

void EquipUpgradeTab::ShowUpgraded(const msg::Ref<msg::Item>& item) {
  // A reply without an item, or for a piece other than the one on show, is dropped.
  const auto piece = item && item->itemGuid == guid ? Role().GetEquipByGuid(guid, true) : nullptr;
  if (!piece) return;
  // The piece takes the new values first, because SetData reads its level and properties from it.
  piece->RefreshEquipData(item);
  if (piece->owner) piece->owner->UpdateEquip(item);
  SetData(piece);
  Run(PlayEffect());
}

Routine EquipUpgradeTab::PlayEffect() {
  if (!page) co_return;
  page->UpdateMoney();
  // The 3.1 seconds cover the wait of 2.9 below and reach a little into the effect that follows
  // it.
  page->HoldBack(3.1f);
  page->ShowChuiZiEffect(true);
  co_await Seconds(2.9f);
  page->ShowChuiZiEffect(false);
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::EQUIP_UPDATE, page->Header().Anvil());
}

void EquipUpgradeTab::OnClickQuestion() { CommonMethod::OpenExplainPage(ExplainType::EquipUpgrade); }

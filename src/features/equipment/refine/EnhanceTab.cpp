/*
 * Shows a piece's current and next upgrade step with the cost, and carries out the upgrade.
 * RefreshUI finds the steps and calls ShowCost, which also records whether items and coins
 * suffice; the button only reads those two flags. Upgrade plays the hammer effect, asks the server
 * and passes the updated piece back to RefreshUI, which renews the flags for the next step.
 */
#include "features/equipment/refine/EnhanceTab.h"

#include "common/PageShortcuts.h"
#include "data/common/Currencies.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "engine/widgets/Theme.h"
#include "features/equipment/refine/RefinePage.h"
#include "protocol/common.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/ItemStrings.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<EnhanceTab> enhanceTabEntry{"EnhanceTab"};

void EnhanceTab::InitTab(int64_t value) {
  RefineTabTemplete::InitTab(value);
  const auto piece = Role().GetEquipByGuid(value, true);
  // Only pieces with isUREquip equal to 1 can be raised here; for others, or when the piece is not
  // found, the tab returns to the list.
  if (piece && piece->isUREquip == 1) {
    RefreshUI(piece);
  } else {
    BackList();
  }
}

void EnhanceTab::RefreshUI(std::shared_ptr<EquipData> piece) {
  // Null keeps the piece already shown, so a refresh can redraw it with new amounts.
  if (piece) data = std::move(piece);
  if (!data) return;
  const auto steps = TableEquipmentBlo::GetEquipUpgradeListByEquipId(data->equipId);
  // Levels count from one and the list from zero: at level 3 the current step is steps[2] and the
  // next steps[3].
  const auto now = At(steps, data->upgradeLevel - 1), next = At(steps, data->upgradeLevel);
  const auto words = [](const TableEquipUpgrade* step) {
    if (!step) return std::string();
    return TableTextBlo::TransferText(Me().isNewServerHeroSkill ? step->buffDescribeNew : step->buffDescribe);
  };
  // With five steps, level 5 has no next one and counts as full. Without a current step neither
  // part is shown.
  fullLevelObj->SetActive(now && !next);
  contentObj->SetActive(now && next);
  fullText = words(now);
  upText = words(now);
  downText = words(next);
  // The price of moving up is stored in the current step, not in the one it leads to.
  if (now && next) ShowCost(*now);
}

void EnhanceTab::ShowCost(const TableEquipUpgrade& step) {
  // Starts as true because the items below can only turn it off; otherwise one shortage would
  // block later upgrades too.
  isMaterialEnough = true;
  costItem.Show(CommonMethod::ParseItemBase(step.costItem), [this](CommonIcon& icon, const auto& item) {
    const int64_t have = Root().GetItemCountById(item->id, item->type);
    icon.InitItem(item->id, item->type, CommonIcon::NoCount, true);
    icon.SetNumStytle(have, item->num);
    if (have < item->num) isMaterialEnough = false;
  });
  const msg::ItemBase price = CommonMethod::ParseItemBaseOne(step.coinCost);
  isMoneyEnough = CommonMethod::IsMaterialEnough(&price);
  costIcon = CommonMethod::GetCoinUIIcon(price.type);
  costMoneyNum = price.num;
  costMoneyNum->SetColor(isMoneyEnough ? theme::Ink : Color(Color32(165, 4, 4)));
}

void EnhanceTab::OnClickEnhanceBtn() {
  if (isMaterialEnough && isMoneyEnough) return void(Run(Upgrade()));
  Tip(T("EquipMaterial"));
}

void EnhanceTab::OnClickDetailBtn() { CommonMethod::OpenExplainPage(ExplainType::EquipEnhance); }

Routine EnhanceTab::Upgrade() {
  if (page) page->HoldBack(5);
  if (page) page->ShowChuiZiEffect(true);
  // The request goes out only after the hammer has played, so the piece does not change before
  // that.
  co_await Seconds(2.7f);
  if (page) page->ShowChuiZiEffect(false);
  const auto reply = co_await Ask(msg::CSDoEquipmentUpgrade{.equipmentGuid = data->equipUid});
  // The page may have closed during the waits, so it is tested again before use. Without a reply
  // the tab keeps showing the old step.
  if (!reply || !page) co_return;
  RefreshUI(page->UpdateOneEquip(reply->equipment));
  const auto effect = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_UR_EQUIP);
  co_await Seconds(2);
  // The effect may already be gone after two seconds.
  if (effect) effect->Clear();
}

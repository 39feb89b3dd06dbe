/*
 * Lets the player pick a giver and an heir and moves the refinement between them. Choose fills the
 * slot that isLeft points to, and SetSelectState then redraws both slots and has the list filled
 * anew for the next choice. Inherit asks, pays, sends the request and puts the updated pieces into
 * the slots. After that isDone bars another transfer until On_EquipInheritEnd empties them.
 */
#include "features/equipment/refine/RefineInherit.h"

#include "common/Purchase.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/EquipInfoParam.h"
#include "features/equipment/Events.h"
#include "features/equipment/refine/RefinePage.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<RefineInherit> refineInheritEntry{"RefineInherit"};
static Class<InheritSlot> inheritSlotEntry{"InheritSlot"};

void InheritSlot::Show(const EquipData* piece, bool isBeingChosen) {
  icon.SetActive(piece);
  addHint.SetActive(!piece);
  select.SetActive(isBeingChosen);
  refineLevelText = piece ? T("Refine_Num", piece->refineLevel) : "";
  if (piece) icon->InitItem(piece->equipId, piece->itemType, CommonIcon::NoCount, false);
}

void RefineInherit::OnCreate() {
  leftSlot->button->onClick.Add([this] { ChooseSlot(true); });
  rightSlot->button->onClick.Add([this] { ChooseSlot(false); });
}

void RefineInherit::OnEnable() { On(CommonEvent::On_EquipInheritEnd, &RefineInherit::OnEquipInheritEnd); }

int64_t RefineInherit::GetInheritCost(int refineLevel) {
  const bool isFree = refineLevel <= TableConfig::inheritCostMinLevel;
  // The level that equals the minimum is still free. Above it, with a base of 100, level 10 costs
  // 10 * 100 + 50 = 1050. The level is widened first, so the product is computed in 64 bits.
  return isFree ? 0 : int64_t{refineLevel} * TableConfig::inheritCostBase + 50;
}

bool RefineInherit::Has(int64_t guid) const {
  return (left && left->equipUid == guid) || (right && right->equipUid == guid);
}

bool RefineInherit::IsInOtherSlot(int64_t guid) const {
  const auto& other = isLeft ? right : left;
  return other && other->equipUid == guid;
}

void RefineInherit::Refresh() {
  const Equips all = Role().GetAllEquips(false);
  // Looks both pieces up again by their id; one that the player no longer has leaves its slot
  // empty.
  for (auto* slot : {&left, &right})
    if (*slot) *slot = Find(all, &EquipData::equipUid, (*slot)->equipUid);
  ShowSlots();
}

void RefineInherit::InitState() {
  isLeft = true;
  isDone = false;
  left = right = nullptr;
  SetSelectState();
}

void RefineInherit::ChooseSlot(bool chooseLeft) {
  isLeft = chooseLeft;
  SetSelectState();
}

void RefineInherit::SetSelectState() {
  ShowSlots();
  // Without a list above it only the slots are redrawn.
  auto* list = node.GetAbove<RefineEquipBag>();
  if (!list) return;
  list->SetTitle(T(isLeft ? "Choose_Refine_4" : "Choose_Refine_4_1"));
  list->UpdateEquipItems();
}

void RefineInherit::ShowSlots() {
  leftSlot->Show(left.get(), isLeft);
  rightSlot->Show(right.get(), !isLeft);
  cost = GetInheritCost(FieldOr(left, &EquipData::refineLevel, 0));
}

void RefineInherit::Choose(const std::shared_ptr<EquipData>& piece) {
  auto& slot = isLeft ? left : right;
  // Tapping the chosen piece again takes it out, and the limits on levels don't apply to that.
  const bool givesBack = slot && slot->equipUid == piece->equipUid;
  // The giver needs at least level 1 and the heir must be at 0, so no refinement of the heir is
  // lost.
  if (!givesBack && isLeft && piece->refineLevel < 1) return Tip(T("InheritLeftLimit"));
  if (!givesBack && !isLeft && piece->refineLevel > 0) return Tip(T("InheritRightLimit"));
  slot = givesBack ? nullptr : piece;
  // Once a piece is placed the next tap fills the right slot. After a piece is taken out the same
  // slot stays open for another.
  if (!givesBack) isLeft = false;
  SetSelectState();
}

Routine RefineInherit::Inherit() {
  auto* page = node.GetAbove<RefinePage>();
  // Copies that keep both pieces alive over the waits below. The questions and the request speak
  // of the same pair even if the slots change meanwhile.
  const auto from = left, to = right;
  if (!page || isDone) co_return;
  if (!from || !to) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("selectOperationEquip");
    co_return;
  }
  const auto nameOf = [](const EquipData& piece) { return FieldOr(piece.dictData, &TableEquipment::name, ""); };
  const auto ask = [](std::string text) {
    return Confirm({.title = T("equipInherit"), .content = std::move(text), .boxType = BoxType::TwoButtom});
  };
  const int64_t price = GetInheritCost(from->refineLevel);
  const char* question = to->IsBind ? "InheritSure" : "InheritSureAndBind";
  if (!co_await ask(T(question, price, nameOf(*from), from->refineLevel, nameOf(*to)))) co_return;
  if (!co_await Pay(msg::ItemBaseType::COIN1, price)) co_return;
  const bool isWaste = from->quality == EquipQuality::Hero && to->quality == EquipQuality::Normal;
  if (isWaste && !co_await ask(T("inheritCondition"))) co_return;

  const auto reply =
      co_await Ask(msg::CSEquipmentInherit{.equipmentGuidFrom = from->equipUid, .equipmentGuidTo = to->equipUid});
  if (!reply) co_return;
  // Brings the player's own data up to date before the effect starts; the slots follow when it has
  // ended.
  const auto giver = page->UpdateOneEquip(reply->equipmentFrom), heir = page->UpdateOneEquip(reply->equipmentTo);
  page->HoldBack(3);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_EquipInherit, &node);
  co_await Seconds(3);
  isDone = true;
  // A piece that could not be updated comes back null, and its slot keeps what it had.
  if (giver) left = giver;
  if (heir) right = heir;
  ShowSlots();
  Tip(T("InheritSucess"));
  OpenPage("EquipInfoPage", EquipInfoParam{.equipGuid = to->equipUid, .openType = EquipPageOpenType::PageWithOKBtn});
}

void RefineInherit::OnEquipInheritEnd() {
  // The event counts only after a finished transfer; otherwise a choice in progress would be
  // wiped.
  if (isDone) InitState();
}

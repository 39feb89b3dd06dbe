/*
 * Fills the slots of a ship, keeps one of them chosen, and sends the requests to draw a skill and
 * to keep it. OnSkillReset passes a reply to ShowDrawn, which waits for the effect and then either
 * fills an empty slot or lays the draw beside the old skill in leftTab. OnSkillSave takes over a
 * confirmed choice, and OnEffectMoveEnd finally draws it into the slot. Select sets both
 * lastSelectItem and selectSkillIndex, on which these steps rely.
 */
#include "features/ships/port/ShipTabSkill.h"

#include "base/Find.h"
#include "data/items/ItemAmounts.h"
#include "data/player/StaticData.h"
#include "network/Talk.h"
#include "protocol/Codec.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"

static Class<ShipTabSkill> shipTabSkillEntry{"ShipTabSkill"};

void ShipTabSkill::InitData() {
  StopAll();
  leftTab->Close();
  SetButtonClickState(true);
  selectSkillIndex = -1;
  lastSelectItem = nullptr;
  getBtn.SetActive(false);
  skillBtn.SetActive(false);
  if (!data) return;
  SetInfo();
  SetCost();

  const auto& skills = data->skillList;
  // Without a skill list the number of unlock levels decides: two levels give two locked cells,
  // and further cells are shown as no place at all.
  const int places = skills.empty() ? static_cast<int>(SkillUnlockLevels(data->shipId).size()) : std::ssize(skills);
  for (int key = 0; key < parent.Count(); ++key) {
    ShipTabSkillItem& cell = parent[key];
    cell.onClick = {this, &ShipTabSkill::OnItemClick};
    cell.SetSelectState(false);
    if (key >= places) {
      cell.SetEmptyState(true);
    } else if (skills.empty()) {
      cell.SetLockContent(key, *data);
    } else {
      cell.SetItem(*skills[key], *data);
    }
  }
  // If the first slot is locked, nothing is chosen: the index stays -1 and both buttons stay
  // hidden.
  if (parent[0].isOpen) Select(parent[0]);
}

void ShipTabSkill::Hide() {
  ShipPortTabBase::Hide();
  leftTab->Close();
}

void ShipTabSkill::SetInfo() {
  shipName = std::string(data->shipName);
  shipLevel = data->level + 1;
}

void ShipTabSkill::SetCost() {
  costItem = CommonMethod::ParseItemBaseOne(TableConfig::shipSkillCost);
  const int64_t have = Root().GetItemCountById(costItem.id, costItem.type);
  // Owning 3 where 5 are needed gives "3/5" with the 3 coloured; owning 5 or more leaves it plain.
  costCoin = fmt::format(fmt::runtime(have < costItem.num ? "<color=#BA5714>{}</color>/{}" : "{}/{}"), have,
                         int{costItem.num});
}

Routine ShipTabSkill::ChooseItem(Handle<ShipTabSkillItem> cell) {
  // Only moving to another slot would drop an offer, so a click on the chosen slot asks nothing.
  if (leftTab->IsOpen && lastSelectItem && lastSelectItem != cell) {
    if (!co_await Confirm({.title = T("Tip"), .content = T("discardShipSkill"), .boxType = BoxType::TwoButtom}))
      co_return;
    leftTab->Close();
  }
  // The cell is tested again because the player's answer may come much later than the click.
  if (cell) Select(*cell);
}

void ShipTabSkill::Select(ShipTabSkillItem& cell) {
  if (lastSelectItem) lastSelectItem->SetSelectState(false);
  lastSelectItem = &cell;
  cell.SetSelectState(true);
  selectSkillIndex = cell.Index;
  getBtn.SetActive(!cell.IsHaveSkill);
  skillBtn.SetActive(cell.IsHaveSkill);
}

void ShipTabSkill::SelectSlot(int index) {
  // The index may be the initial -1 or a slot that is not open for this ship; both are ignored.
  if (data && index >= 0 && index < parent.Count() && parent[index].isOpen) Select(parent[index]);
}

void ShipTabSkill::OnClickResetSkill(bool isFirst) {
  if (selectSkillIndex < 0) return Tip(T("selectUnLockSkill"));
  const bool canPay = Root().GetItemCountById(costItem.id, costItem.type) >= costItem.num;
  // The cost is checked only for a later draw; the first skill of a slot is requested whatever the
  // player owns.
  if (!isFirst && !canPay) return Tip(T("materialLess"));
  Ask(msg::CSResetShipSkill{.guid = data->guid, .index = selectSkillIndex});
}

void ShipTabSkill::OnSkillReset(const msg::SCResetShipSkill& reply) {
  if (!data || !lastSelectItem || !reply.info || reply.info->guid != data->guid) return;
  // Read from the cell and not from the data, because the cell is refilled only after the effect.
  // A first skill enters the data at once, a later draw only in OnSkillSave.
  const bool isFirst = !lastSelectItem->IsHaveSkill;
  if (isFirst) data->Refresh(*reply.info);
  SetButtonClickState(false);
  SetCost();
  const Running showing = Run(ShowDrawn(reply, isFirst));
  // Lets HasDrawn answer true while the effect still plays and leftTab is not open yet.
  if (!isFirst) drawing = showing;
}

// Takes the reply by value, since the routine goes on after the caller's reference has ended.
Routine ShipTabSkill::ShowDrawn(msg::SCResetShipSkill drawn, bool isFirst) {
  const auto slot = lastSelectItem;
  constexpr int drawing = UIEffectResId::EffectId_Ship_Skill_Reset;
  UIEffectManager::PlayEffectImmediate(drawing);
  co_await Seconds(UIEffect::GetUIEffectDuration(drawing));
  Select(*slot);  // the player may have looked at another one meanwhile
  if (isFirst) {
    ShowEffect();
    SetButtonClickState(true);
  } else {
    Offer(drawn);
  }
}

void ShipTabSkill::Offer(const msg::SCResetShipSkill& drawn) {
  leftTab->SetBottomIcon(drawn.attributes, drawn.quality);
  leftTab->SetTopIcon(*data, selectSkillIndex, lastSelectItem->node, *this);
  // Kept in encoded form, which OfferAgain decodes to show the same draw again; OnChosen clears
  // it.
  offered = Codec::Write(drawn);
}

void ShipTabSkill::OfferAgain(const std::string& drawn) {
  const auto reply = Codec::Read<msg::SCResetShipSkill>(drawn);
  // An offer is shown again only for the ship it was drawn for, and only once a slot is chosen.
  if (data && lastSelectItem && reply && reply->info && reply->info->guid == data->guid) Offer(*reply);
}

void ShipTabSkill::RequestSave() { Ask(msg::CSReplaceShipSkill{.guid = data->guid, .index = selectSkillIndex}); }

void ShipTabSkill::OnSkillSave(const msg::SCReplaceShipSkill& reply) {
  if (!data || !reply.info || reply.info->guid != data->guid) return;
  // The data must be new before the flight ends, because ShowEffect reads the skill from it.
  data->Refresh(*reply.info);
  leftTab->SCReplaceShipSkill();
}

void ShipTabSkill::OnEffectMoveEnd() { Run(LetItArrive()); }

Routine ShipTabSkill::LetItArrive() {
  Node& slots = *parent[0].node.Parent();
  // The index is copied into the callback, so a later choice does not change where this flight
  // ends.
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Ship_Circle_Left, &slots,
                                       [index = *selectSkillIndex](Node& effect) {
                                         auto* flight = effect.Get<UGUITweenPosition>();
                                         if (!flight) return;
                                         flight->from = Vec3{-469, -197, 0};
                                         // Slots lie 100 units apart going down: index 0 ends at
                                         // 0, index 2 at -200.
                                         flight->to = Vec3{0, -100.f * static_cast<float>(index), 0};
                                         flight->ResetToBeginning();
                                         flight->PlayForward();
                                       });
  co_await Seconds(0.6f);
  ShowEffect();
}

void ShipTabSkill::ShowEffect() {
  // Searched by the skill's own index, not by its position in the list; without a match the slot
  // stays as it is.
  const auto skill = Find(data->skillList, &msg::ShipSkillInfo::index, *selectSkillIndex);
  if (!skill || !lastSelectItem) return;
  lastSelectItem->SetItem(*skill, *data);
  lastSelectItem->ShowEffect();
}

void ShipTabSkill::OnLevelUp() {
  SetInfo();
  // A new level can open a slot, so each cell is filled anew; SetItem decides whether it is still
  // locked.
  for (const auto& skill : data->skillList)
    if (skill->index >= 0 && skill->index < parent.Count()) parent[skill->index].SetItem(*skill, *data);
}

template ClassInfo& ClassInfo::Of<ShipTabSkill>();

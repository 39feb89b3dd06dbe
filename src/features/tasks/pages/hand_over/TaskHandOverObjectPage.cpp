/*
 * Lets the player pick one bag cell for a task goal and asks the server to take it. DoOpen finds
 * the goal, collects the cells that fit and gives each row a callback that leads to Select, which
 * remembers the cell and shows its card. The hand over button sends the place of the remembered
 * cell. The selection is shared between these steps, so it is cleared whenever the page opens.
 */
#include "features/tasks/pages/hand_over/TaskHandOverObjectPage.h"

#include "data/items/BagData.h"
#include "data/items/ItemLooks.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/tasks/pages/hand_over/TaskHandOverObjectScrollViewItem.h"
#include "features/tasks/TaskData.h"
#include "protocol/task.h"
#include "queries/TableEquipmentBlo.h"
#include "ui/widgets/Spawn.h"

static PageClass<TaskHandOverObjectPage> taskHandOverObjectPageEntry{"TaskHandOverObjectPage"};

TaskHandOverObjectPageParam TaskHandOverObjectPage::Sample() {
  // Uses the first goal that asks for a choice of items; without one the ids keep their defaults.
  const auto* goal = First(TaskData::Instance().GetTaskTargetsByType(TargetType::HAND_OVER_ITEM_CHOICE));
  return goal ? TaskHandOverObjectPageParam{goal->TaskId(), goal->targetId} : TaskHandOverObjectPageParam{};
}

namespace {
// Those that the player carries, and that of the tasks.
BagContainer::Cells CarriedCells(const std::function<bool(const BagCell&)>& fits) {
  using enum msg::BagType;
  // The list follows the order of the bags below, and the order of the cells within each bag.
  BagContainer::Cells found;
  for (const int bag : {int{COMMON_TASK_BAG}, int{CUSTOM_ITEM_BAG}, int{CUSTOM_EQUIP_BAG}, int{CUSTOM_GEM_BAG},
                        int{CUSTOM_MATERIAL_BAG}, int{CUSTOM_TATTER_BAG}}) {
    // The fill test comes first because the filters read the cell's item.
    std::ranges::copy_if(Bag().CellsOf(bag), std::back_inserter(found),
                         [&](const auto& cell) { return cell->isFill && fits(*cell); });
  }
  return found;
}

const TableEquipment* EquipmentIn(const BagCell& cell) {
  return TableEquipmentBlo::GetTableEquip(cell.item->itemId, true);
}

// Also pieces of which nothing but their kind is known.
bool IsWanted(const BagCell& cell, const TaskTargetLocal& target) {
  // A piece without equip data passes this test and is judged by its table row alone, while one
  // whose identify is 0 is refused.
  if (cell.item->itemType != msg::ItemBaseType::EQUIPMENT || (cell.item->equip && cell.item->equip->identify == 0)) {
    return false;
  }
  const auto* row = EquipmentIn(cell);
  // Position, quality and level must match exactly, so a better piece doesn't fit either.
  return row && row->equipPosition == target.equipPosition && row->equipQuality == target.equipQuality &&
         row->useLevel == target.equipUseLevel;
}
}

// No value and an empty list mean different things to DoOpen: the first closes the page, the
// second leaves it open with the tip that nothing fits.
auto TaskHandOverObjectPage::FindObjects(const TaskTargetLocal& target) -> std::optional<Cells> {
  if (target.targetType == TargetType::HAND_OVER_ITEM_CHOICE) {
    return CarriedCells([&](const BagCell& cell) { return cell.item->itemId == target.itemId; });
  }
  if (target.targetType != TargetType::HAND_OVER_EQUIP) return std::nullopt;
  return CarriedCells([&](const BagCell& cell) { return IsWanted(cell, target); });
}

void TaskHandOverObjectPage::DoOpen() {
  // A choice from an earlier opening must not be handed over for this goal.
  _selectedBagCell = nullptr;
  const auto param =
      Params().Is<TaskHandOverObjectPageParam>() ? Param<TaskHandOverObjectPageParam>() : TaskHandOverObjectPageParam{};
  const auto* target = TaskData::Instance().GetTaskTarget(param.taskId, param.targetId);
  const auto objects = target ? FindObjects(*target) : std::nullopt;
  if (!objects) return Close();

  selectedObjDescText.SetActive(false);
  tip->SetActive(objects->empty());
  objScrollView->Show(*objects, [this](TaskHandOverObjectScrollViewItem& item, const std::shared_ptr<BagCell>& cell) {
    item.SetSelected(false);
    // The callback holds a shared pointer to the cell, so the cell outlives a change in the bag,
    // and a handle to the row for comparing.
    item.SetData(*cell, [this, cell, chosen = Handle(item)] {
      // Visits the rows below the list's content, so that choosing one takes the frame off the one
      // chosen before.
      for (auto* each : objScrollView->Content().node.GetAllBelow<TaskHandOverObjectScrollViewItem>()) {
        each->SetSelected(each == chosen.Get());
      }
      Select(cell);
    });
  });
}

void TaskHandOverObjectPage::Select(const std::shared_ptr<BagCell>& cell) {
  if (!cell->isFill) return;  // it has gone meanwhile
  // Set after the fill check, so a tap on an emptied cell leaves the former choice and its card in
  // place.
  _selectedBagCell = cell;
  selectedObjDescText.SetActive(true);
  selectedObjDescText = CommonMethod::GetCommonName(cell->item->itemId, cell->item->itemType);
  ShowCard(*cell);
}

void TaskHandOverObjectPage::ShowCard(const BagCell& cell) {
  const bool isEquipment = cell.IsEquipment();
  // The two roots are switched as a pair, so the card of one kind hides that of the other.
  noSelection->SetActive(false);
  itemRoot->SetActive(!isEquipment);
  equipRoot->SetActive(isEquipment);
  if (isEquipment) {
    // The card is spawned at the first need and used again for later choices; if spawning fails,
    // the choice still stands.
    if (!_equipInfoPage) _equipInfoPage = Spawn<EquipInfo>("restobundle/Pages/EquipInfoPage", *equipRoot);
    if (!_equipInfoPage) return;
    _equipInfoPage->SetEquipGuid(cell.item->itemGuid, -1, EquipPageOpenType::NoBtn);
    _equipInfoPage->HideMask();
  } else {
    if (!_itemTipPage) _itemTipPage = Spawn<ItemTipsPage>("restobundle/Pages/ItemTipsPage", *itemRoot);
    if (!_itemTipPage) return;
    _itemTipPage->DoOpenByResourcesLoad(ItemTipsType::BattleOpenItem, cell.item->itemId, cell.item->itemType, true);
    _itemTipPage->HideMask();
  }
}

void TaskHandOverObjectPage::OnHandOverButtonPress() {
  if (!_selectedBagCell) return Tip(T("PleaseChooseHandOverObject"));
  const auto param = Param<TaskHandOverObjectPageParam>();
  // The request names the place in the bag, not the item, and the page closes without looking at
  // an answer.
  Ask(msg::CSTaskHandOverBagItem{.taskId = param.taskId,
                                 .targetId = param.targetId,
                                 .bagType = _selectedBagCell->bagType,
                                 .cellIndex = _selectedBagCell->Index});
  Close();
}

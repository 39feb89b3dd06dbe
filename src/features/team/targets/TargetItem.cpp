/*
 * Shows targets as a column of entries, some of which unfold a second column of their own. Presses
 * go up through the pressed callback to the owning column, which then calls Choose to set the
 * state of its entries. Choosing a head passes the choice down to one entry of its group, so
 * ON_TARGET_SELECT comes from an entry without a group.
 */
#include "features/team/targets/TargetItem.h"

#include "features/team/Events.h"
#include "framework/events/EventManager.h"

static Class<TargetItem> targetItemEntry{"TargetItem"};
static Class<TargetSubTab> targetSubTabEntry{"TargetSubTab"};

void TargetItem::SetData(TeamData::Target target) {
  targetData = std::move(target);
  txtName = targetData->mainTarget ? targetData->targetName : targetData->subTargetName;
  if (unfold) unfold->SetActive(HasGroup());
  ShowGroup(false);
  selected->SetActive(false);
  // The group is filled while it is still folded, so that Choose merely has to show it and can
  // select in it at once.
  if (subTab) subTab->SetData(targetData->subTarget);
}

void TargetItem::ShowGroup(bool visible) {
  isGroupShown = visible && HasGroup();
  if (subTab) subTab->node.SetActive(isGroupShown);
}

void TargetItem::Choose(bool select, bool isToggleSub) {
  selected->SetActive(select);
  const bool wasShown = isGroupShown;
  // A press on a head whose group is open folds it, but the head stays selected and its group
  // still selects a target below.
  ShowGroup(select && !(isToggleSub && wasShown));
  if (!select) return subTab ? subTab->UnSelect() : void();
  if (HasGroup()) return subTab->SelectSubTab();
  EventManager::TriggerEvent(CommonEvent::ON_TARGET_SELECT, targetData);
  // Comes after the selection and passes the node, by which a listener can scroll to the entry.
  EventManager::TriggerEvent(CommonEvent::ON_TARGET_TRANS, Handle<Node>(node));
}

void TargetSubTab::SetData(const TargetTabData::List& targets) {
  sourceObj.Show(targets, [this](TargetItem& item, const auto& target) {
    item.pressed = {this, &TargetSubTab::OnSelected};
    item.SetData(target);
  });
}

void TargetSubTab::SelectSubTab() {
  const auto items = sourceObj.Shown();
  if (items.empty()) return;
  const auto wanted = std::ranges::find(items, Data<TeamData>().CurrentTargetId,
                                        [](const auto& item) { return item->Target()->targetId; });
  // The first entry also serves when the current id is that of the head itself or of another
  // group.
  OnSelected(wanted == items.end() ? *items.front() : **wanted);
}

void TargetSubTab::OnSelected(TargetItem& pressed) {
  UnSelect();
  pressed.Choose(true, true);
}

void TargetSubTab::UnSelect() {
  for (const auto& item : sourceObj.Shown()) item->Choose(false, true);
}

template ClassInfo& ClassInfo::Of<TargetItem>();
template ClassInfo& ClassInfo::Of<TargetSubTab>();

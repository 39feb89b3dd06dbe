#include "ui/widgets/UIClickContentGroup.h"

#include "engine/templates/Class.h"

static Class<UIClickContentGroup> uIClickContentGroupGroup{"UIClickContentGroup"};
static Class<UIClickContentItem> uIClickContentGroupItem{"UIClickContentItem"};

void UIClickContentGroup::RegisterItem(int64_t itemGuid, UIClickContentItem& item) {
  Handle<UIClickContentItem>& place = items[itemGuid];
  if (!place) place = item;
}

void UIClickContentGroup::ClickItem(int64_t itemGuid) {
  if (!items.contains(itemGuid)) return;
  for (const auto& [guid, item] : items) {
    if (item) item->SetSelectObj(guid == itemGuid);
  }
}

void UIClickContentGroup::ResetGroup() {
  for (const auto& [guid, item] : items) {
    if (item) item->SetSelectObj(false);
  }
}

void UIClickContentItem::OnCreate() {
  selectObj->SetActive(false);
  if (!group && node.Parent()) group = node.Parent()->Get<UIClickContentGroup>();
}

void UIClickContentItem::InitUIClickContentItem(int64_t guid, ClickCallback onClick, bool mayBeNone) {
  if (!group) throw InvalidOperation("an item to choose needs a group, on its parent or set");
  itemGuid = guid;
  callBack = std::move(onClick);
  allowSwitchOff = mayBeNone;
  group->RegisterItem(guid, *this);
}

void UIClickContentItem::SetSelectObj(bool isShow) {
  selectObj->SetActive(isShow && !(allowSwitchOff && GetIsSelect()));
}

void UIClickContentItem::OnBtn() {
  if (isCloseItem || !group) return;
  group->ClickItem(itemGuid);
  callBack(itemGuid);
}

template ClassInfo& ClassInfo::Of<UIClickContentGroup>();
template ClassInfo& ClassInfo::Of<UIClickContentItem>();

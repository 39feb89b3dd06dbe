#include "ui/lists/B3LoopScrollRectAction.h"

static Class<B3LoopVerticalScrollRect> b3LoopScrollRectActionVertical{"B3LoopVerticalScrollRect"};
static Class<B3LoopHorizontalScrollRect> horizontal{"B3LoopHorizontalScrollRect"};

void B3LoopScrollRectAction::Hold(LoopScrollItems list) {
  totalCount = list.Count();
  SetObjectsToFill(std::move(list));
}

void B3LoopScrollRectAction::RefreshItems(LoopScrollItems list, int jumpToIndex) {
  Hold(std::move(list));
  if (jumpToIndex < 1) {
    RefillCells(0);
  } else {
    JumpToIndex(jumpToIndex);
  }
}

void B3LoopScrollRectAction::RefreshToBottom(LoopScrollItems list) {
  Hold(std::move(list));
  JumpToBottom();
}

void B3LoopScrollRectAction::AddItem(const Any& data, bool badd) {
  if (data.IsNone() || !objectsToFill) return;
  if (badd) objectsToFill.Add(data);
  ++totalCount;
  RefreshCells();
}

void B3LoopScrollRectAction::RemoveItemAt(int index) {
  if (!objectsToFill.Has(index)) return;
  objectsToFill.RemoveAt(index);
  --totalCount;
  RefreshCells();
}

Node* B3LoopScrollRectAction::GetItem(int index) const {
  return dataSource && objectsToFill.Has(index) ? dataSource->GetTransform(index) : nullptr;
}

void B3LoopScrollRectAction::JumpToItem(const Any& data) {
  if (objectsToFill) JumpToIndex(objectsToFill.IndexOf(data));
}

void B3LoopScrollRectAction::JumpToIndex(int index) {
  RefillCells(GetOffsetIndex(index) * ContentConstraintCount());
  UpdateItems();
}

int B3LoopScrollRectAction::GetOffsetIndex(int jumpToIndex) {
  return objectsToFill.Has(jumpToIndex) ? jumpToIndex / ContentConstraintCount() : 0;
}

template ClassInfo& ClassInfo::Of<B3LoopHorizontalScrollRect>();
template ClassInfo& ClassInfo::Of<B3LoopVerticalScrollRect>();

#include "ui/lists/B3LoopScrollPrefabSource.h"

Node* B3LoopScrollPrefabSource::GetObject() {
  Node* cell = nullptr;
  for (; !cell && !itemsPool.empty(); itemsPool.pop_back()) cell = itemsPool.back();
  if (!cell && loopItem) {
    cell = &Copy(*loopItem, itemPoolRoot);
    cell->SetName("loopItem");
  }
  if (cell) cell->SetActive(true);
  return cell;
}

void B3LoopScrollPrefabSource::ReleaseObject(Node& go, bool setfalse) {
  if (setfalse) go.SetActive(false);
  go.SetParent(itemPoolRoot, Keep::Local);
  itemsPool.emplace_back(go);
}

void B3LoopScrollPrefabSource::SetFalse() {
  for (const auto& cell : itemsPool) {
    if (cell) cell->SetActive(false);
  }
}

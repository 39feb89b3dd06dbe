#include "ui/lists/B3LoopScrollDataSource.h"

void B3LoopScrollDataSource::ProvideData(Node& transform, int idx) {
  B3LoopScrollDataSource::ReleaseData(transform);
  cacheTrans.emplace_back(transform, idx);
}

void B3LoopScrollDataSource::ReleaseData(Node& transform) {
  std::erase_if(cacheTrans, [&](const auto& known) { return known.first == &transform; });
}

Node* B3LoopScrollDataSource::GetTransform(int idx) const {
  const auto found = std::ranges::find_if(cacheTrans, [&](const auto& known) { return known.second == idx; });
  return found == cacheTrans.end() ? nullptr : found->first.Get();
}

int B3LoopScrollDataSource::GetIndex(const Node* transform) const {
  const auto found = std::ranges::find_if(cacheTrans, [&](const auto& known) { return known.first == transform; });
  return !transform || found == cacheTrans.end() ? -1 : found->second;
}

void LoopScrollFillDataSource::ProvideData(Node& transform, int idx) {
  B3LoopScrollDataSource::ProvideData(transform, idx);
  LoopScrollAction{updateHandle}(transform, objectsToFill.At(idx), idx);  // a copy: it may replace itself
}

void LoopScrollFillDataSource::ReleaseData(Node& transform) {
  const int index = GetIndex(&transform);
  LoopScrollAction{releaseHandle}(transform, objectsToFill.At(index), index);
  B3LoopScrollDataSource::ReleaseData(transform);
}

void LoopScrollFillDataSource::ClearAll() {
  B3LoopScrollDataSource::ClearAll();
  objectsToFill = nullptr;
  updateHandle = releaseHandle = nullptr;
}

static LoopScrollFillDataSource::LoopScrollAction WithoutItem(const LoopScrollIndexSource::LoopScrollAction& action) {
  return [action](Node& cell, const Any&, int index) { action(cell, index); };
}

LoopScrollIndexSource::LoopScrollIndexSource(const LoopScrollAction& update, const LoopScrollAction& release)
    : LoopScrollFillDataSource(WithoutItem(update), WithoutItem(release)) {}

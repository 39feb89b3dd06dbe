#pragma once
#include "base/Callback.h"
#include "engine/nodes/Node.h"
#include "ui/lists/LoopScrollItems.h"

// Knows which index each cell of a loop list shows.
class B3LoopScrollDataSource {
 public:
  virtual ~B3LoopScrollDataSource() = default;
  LoopScrollItems objectsToFill;

  virtual void ProvideData(Node& transform, int idx);
  virtual void ReleaseData(Node& transform);
  Node* GetTransform(int idx) const;
  int GetIndex(const Node* transform) const;  // -1 for one that shows nothing
  virtual void ClearAll() { cacheTrans.clear(); }

 private:
  std::vector<std::pair<Handle<Node>, int>> cacheTrans;
};

// Has a page fill each cell with its item, which is none outside the list. Cells are used again: it fills all of them.
class LoopScrollFillDataSource : public B3LoopScrollDataSource {
 public:
  using LoopScrollAction = Callback<void(Node& item, const Any& data, int index)>;
  LoopScrollFillDataSource(LoopScrollAction update, LoopScrollAction release)
      : updateHandle(std::move(update)), releaseHandle(std::move(release)) {}

  void ProvideData(Node& transform, int idx) override;
  void ReleaseData(Node& transform) override;
  void ClearAll() override;

 private:
  LoopScrollAction updateHandle, releaseHandle;
};

// The same for pages that only want the index.
class LoopScrollIndexSource : public LoopScrollFillDataSource {
 public:
  using LoopScrollAction = Callback<void(Node& item, int index)>;
  LoopScrollIndexSource(const LoopScrollAction& update, const LoopScrollAction& release);
};

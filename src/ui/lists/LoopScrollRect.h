#pragma once
#include "engine/lists/RowFilling.h"
#include "ui/lists/LoopScrollCore.h"

// The loop list of chats: each line may have another template, and the view follows new lines while the reader is at
// the bottom. Cells come from the pools of the ResourceManager, and hear of their line through operations of their
// class: `ScrollCellIndex(int)`, `ScrollCellContent(std::vector<Any>)` and `ScrollCellReturn()`.
class LoopScrollRect : public LoopScrollCore {
 public:
  Setting<std::string> prefabName{this, "prefabName"};  // the path of the template, where no function names one
  Setting<int> poolSize{this, "poolSize", 5};
  Callback<std::string(int index)> prefabNameFunc;
  Callback<int(int index)> prefabCountFunc;
  Callback<std::vector<Any>(int index)> prefabParamentFunc;
  Setting<bool> StartAtTopOrLeft{this, "StartAtTopOrLeft", true};
  Setting<bool> AlwaysRefreshToBottom{this, "AlwaysRefreshToBottom"};  // templates set it; it has no effect

  // For lines of one kind; opens at the newest.
  //   chat->Show(lines.size(), [this](ChatRow& row, int index) { row.text = lines[index]; });
  template <class F>
  void Show(size_t count, F fill) {
    Show(
        static_cast<int>(count), detail::RowClassOf<F, int>(),
        [fill = std::move(fill)](Node& cell, int index) mutable { detail::FillRow<F, int>(fill, cell, index, index); });
  }

  void Init(int startId = 0);  // after `totalCount` was set
  bool InitFinish() const { return initFinish; }
  void RefillCells(int startIdx = 0);
  void ClearCells();

  // One more line; or, where the oldest were dropped for it, their new number.
  void AddNewBottomCell(int targetId = 0);
  void RefreshToBottom();
  bool IsAtBottom() const { return totalCount == itemTypeEnd; }  // the newest line has a cell
  bool IsBottom();                                               // the view is at the end, or nearly

 protected:
  using LoopScrollCore::LoopScrollCore;
  Node* TakeCell(int index) override;
  void BindCell(Node& cell, int index) override;
  void ReturnCell(Node& cell) override;
  ScrollPace Pace() const override;

 private:
  void Show(int count, ClassInfo& row, Callback<void(Node&, int)> fill);
  void OpenAtBottom(int startId);
  void Renumber(int end);
  Routine MoveToBottom();

  Callback<void(Node&, int)> filler;  // of `Show`
  bool initFinish = true;
};

class LoopVerticalScrollRect : public LoopScrollRect {
 public:
  LoopVerticalScrollRect() : LoopScrollRect(Axis::Vertical) {}
};
extern template ClassInfo& ClassInfo::Of<LoopVerticalScrollRect>();

class LoopHorizontalScrollRect : public LoopScrollRect {
 public:
  LoopHorizontalScrollRect() : LoopScrollRect(Axis::Horizontal) {}
  static void Blank(Node& node) { BlankAcross(node); }
};
extern template ClassInfo& ClassInfo::Of<LoopHorizontalScrollRect>();

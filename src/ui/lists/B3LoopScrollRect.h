#pragma once
#include "ui/lists/B3LoopScrollDataSource.h"
#include "ui/lists/LoopScrollCore.h"

// A loop list whose cells are copies of one template, filled by its page.
class B3LoopScrollRect : public LoopScrollCore {
 public:
  Setting<bool> oneByone{this, "oneByone"};  // comes to rest on whole rows of its grid
  Callback<void()> OnBeyondBottom;           // at every move while `BeyondTop()`: who loads more must ask only once

  // Once, before there are items.
  void InitScrollRect(LoopScrollFillDataSource::LoopScrollAction update,
                      LoopScrollFillDataSource::LoopScrollAction release = {});
  void InitScrollRect(const LoopScrollIndexSource& source);
  void SetObjectsToFill(LoopScrollItems value);

  void RefillCells(int offset = 0);         // anew, from that index on
  void RefillCellsFromEnd(int offset = 0);  // anew, up to so many items before the end; not for grids
  void RefreshCell(int /*index*/) {}        // cells are only ever filled together: see `RefreshCells`
  void ClearCells();                        // and forgets the items
  void JumpToBottom();
  void RefreshToBottom();  // only moves the view

  bool BeyondTop();     // the last item has a cell, and the list is longer than the view
  bool BeyondBottom();  // there is more content below the view
  int ViewCount();      // cells of its grid that fit the view
  Vec2 LineSize();

  void OnEnable() override;
  void OnLateFrame() override;

 protected:
  using LoopScrollCore::LoopScrollCore;
  Node* TakeCell(int) override { return prefabSource.GetObject(); }
  void BindCell(Node& cell, int index) override;
  void ReturnCell(Node& cell) override;
  void MoveTo(Vec2 anchored) override;
  Vec2 Line() override { return oneByone ? LineSize() : Vec2::zero; }

  std::shared_ptr<B3LoopScrollDataSource> dataSource;
  LoopScrollItems objectsToFill;

 private:
  void Install(std::shared_ptr<B3LoopScrollDataSource> source);
  Routine MoveToBottom();

  bool canskip = false;    // the frame in which it waits for the layout
  bool hidesCells = true;  // when they are returned
};

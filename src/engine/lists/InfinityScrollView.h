#pragma once
#include "engine/lists/InfinityBaseItem.h"
#include "engine/lists/ScrollView.h"

// A list of any length that holds only as many rows as can be seen. A row that scrolls out comes in again at the other
// end and is filled anew.
//   Ui<RowsOf<ChessRankItem>> scroll{this, "scrollView"};      ...      scroll->Setup(count);
class InfinityScrollView : public Component {
 public:
  enum class Direction { Horizontal, Vertical };
  static constexpr int Order = 1;        // after the scroll view itself
  static constexpr bool Sleeps = false;  // what it was told meanwhile is filled in when it is seen again

  void Setup(int count);       // keeps the place where it stands; all that is in view is filled before this returns
  void InternalReload();       // the same without a new count: for those who have just moved the content
  void RefreshCurrentPanel();  // fills what is shown again

  int Count() const { return count; }
  Direction GetDirection() const { return direction; }
  void SetDirection(Direction value) { direction = value; }
  float Spacing() const { return spacing; }
  void SetSpacing(float value) { spacing = value; }
  float ItemSize();  // from one row to the next

  ScrollView& Scroll();
  Rect& Content() { return Scroll().Content(); }
  Node& Item();                      // the template of all rows
  std::vector<Node*> Cells() const;  // those in use, by index
  Node* CellOf(int index) const;     // none if it is not in view
  void ScrollTo(int index);          // to the beginning of the view, as far as the list reaches

  // The class of rows, for lists whose template has none.
  template <class Row>
  void RowsAre() {
    RowsAre(ClassInfo::Of<Row>());
  }
  void RowsAre(ClassInfo& row) { rowClass = &row; }

  void OnEnable() override;
  static void Blank(Node& node) { ScrollView::Blank(node); }

 protected:
  virtual void AfterSetup() {}
  virtual void Fill(Node& cell, int index);  // tells the cell's InfinityBaseItem

 private:
  struct Slot {
    Handle<Node> cell;
    int index = -1;
  };
  int Along() const { return direction == Direction::Horizontal ? 0 : 1; }
  void Prepare();
  void Follow() { Update(false); }
  void Update(bool all);
  void UpdateOnce(bool all);
  void MakeSlots(int wanted);
  void Put(Slot& slot, int index);
  float Offset();  // how far the view has gone from the beginning of the content
  void SetOffset(float value);

  Setting<Direction> direction{this, "direction", Direction::Vertical};
  Setting<float> spacing{this, "spacing", 4.f};
  Maybe<Node> item{this, "item"};
  ClassInfo* rowClass = nullptr;
  Handle<ScrollView> scroll;
  std::vector<Slot> slots;  // index i stands in slot i modulo their number
  int count = 0;
  bool updating = false, again = false, allAgain = false;
  bool waits = false;  // for its page to be shown: rows cannot be filled before they live
};
extern template ClassInfo& ClassInfo::Of<InfinityScrollView>();

// The game's own: its content stands straight after each setup.
class NormalInfinityScrollView : public InfinityScrollView {
 protected:
  void AfterSetup() override;
};
extern template ClassInfo& ClassInfo::Of<NormalInfinityScrollView>();

template <class Row>
class RowsOf : public NormalInfinityScrollView {
 public:
  RowsOf() { RowsAre<Row>(); }
};

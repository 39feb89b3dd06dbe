#include "ui/lists/LoopScrollCore.h"

#include "engine/layout/Rebuild.h"
#include "engine/lists/BlankRow.h"

namespace {
struct Counted {
  int& count;
  explicit Counted(int& count) : count(++count) {}
  ~Counted() { --count; }
};
}

LoopScrollCore::LoopScrollCore(Axis axis) : axis(axis) {
  SetHorizontal(axis == Axis::Horizontal);
  SetVertical(axis == Axis::Vertical);
}

void LoopScrollCore::SetUpPool() {
  if (std::exchange(hasPool, true)) return;
  if (!itemPoolRoot) itemPoolRoot = &MakeNode("itemPoolRoot", &node);
  prefabSource.itemPoolRoot = itemPoolRoot;
  if (loopItem) {
    loopItem->SetActive(false);
    loopItem->SetParent(itemPoolRoot, Keep::Local);  // the content holds nothing but cells
    prefabSource.loopItem = loopItem;
  }
}

const std::vector<Node*>& LoopScrollCore::Cells() {
  SetUpPool();  // a page may empty its list before that was ever shown
  return Content().node.Children();
}

void LoopScrollCore::OnCreate() {
  SetUpPool();
  GridLayout* grid = Grid();
  if (!grid) return;
  const bool vertical = axis == Axis::Vertical;
  grid->SetColumnsFirst(!vertical);
  if (grid->GetConstraint() != (vertical ? GridLayout::Constraint::Columns : GridLayout::Constraint::Rows)) {
    Log::Error("[Loop{}ScrollRect] unsupported GridLayout constraint", vertical ? "Vertical" : "Horizontal");
  }
}

void LoopScrollCore::RowsAre(ClassInfo& row) {
  if (!loopItem) loopItem = &MakeNode("loopItem", &node);
  loopItem->SetActive(false);
  prefabSource.loopItem = loopItem;
  const bool vertical = axis == Axis::Vertical;
  const float width = Grid() ? Grid()->CellSize().x : vertical ? ViewArea().width : 160;
  if (const auto height = BlankRow::Become(*loopItem, row, width)) BlankRow::SetSize(*loopItem, {width, *height});
  m_ContentConstraintCount = 0;  // the grid of an outline has just learnt how many fit
}

void LoopScrollCore::OnEnable() {
  ScrollView::OnEnable();
  m_LockedUpdateItems = false;  // the routine that would unlock it has ended with the list's activity
  std::exchange(whenShown, nullptr)();
}

bool LoopScrollCore::WaitsToBeShown(Callback<void()> then) {
  whenShown = IsActive() ? nullptr : std::move(then);
  return !IsActive();
}

void LoopScrollCore::OnLateFrame() {
  bars.Arrange();
  ScrollView::OnLateFrame();
}

bool LoopScrollCore::ScrollingNeeded(Axis along) {
  const int i = static_cast<int>(along);
  return ContentBox().Size()[i] > ViewArea().Size()[i] + 0.01f;
}

float LoopScrollCore::ContentSpacing() {
  if (const GridLayout* grid = Grid()) return GetDimension(grid->Spacing());
  const auto* line = Content().node.Get<LineLayout>();
  return line ? line->Spacing() : 0;
}

int LoopScrollCore::ContentConstraintCount() {
  if (m_ContentConstraintCount > 0) return m_ContentConstraintCount;
  const GridLayout* grid = Grid();
  if (grid && grid->GetConstraint() == GridLayout::Constraint::Flexible) {
    Log::Warning("[LoopScrollRect] Flexible not supported yet");
  }
  return m_ContentConstraintCount = grid ? std::max(grid->Count(), 1) : 1;
}

// The layout group has given the cell the size that it prefers, if that is the group's business.
float LoopScrollCore::GetSize(const Node& cell) { return ContentSpacing() + GetDimension(cell.rect->Size()); }

float LoopScrollCore::RowSize(int firstCell, int count) {
  float size = 0;
  for (const Node* cell : std::span(Cells()).subspan(firstCell, count)) size = std::max(size, GetSize(*cell));
  return size;
}

Node* LoopScrollCore::InstantiateNextItem(int index) {
  Node* cell = TakeCell(index);
  if (!cell) return nullptr;
  cell->SetParent(&Content().node, Keep::Local);
  cell->SetActive(true);
  Guarded(Class().name, [&] { BindCell(*cell, index); });
  return cell;
}

void LoopScrollCore::ReturnCells(int firstCell, int count) {
  const Counted busy(changing);
  for (int i = firstCell + count - 1; i >= firstCell; --i) ReturnCell(*Cells()[i]);
  if (count > 0) RebuildNow(Content());
}

float LoopScrollCore::NewItemAtEnd() {
  const Counted busy(changing);
  const int before = static_cast<int>(Cells().size()),
            wanted = ContentConstraintCount() - before % ContentConstraintCount();
  int made = 0;
  for (; made < wanted && HasItem(itemTypeEnd) && InstantiateNextItem(itemTypeEnd); ++made) ++itemTypeEnd;
  if (made == 0 || std::ssize(Cells()) != before + made) return 0;
  RebuildNow(Content());
  const float size = RowSize(before, made);
  if (reverseDirection && wanted == ContentConstraintCount()) Shift(-GetVector(size));
  return size;
}

float LoopScrollCore::NewItemAtStart(bool keepsPlace) {
  const Counted busy(changing);
  // A grid that is filled from its end begins with its short last row, or its first items would never be reached.
  const int before = static_cast<int>(Cells().size());
  const int rest = before == 0 && totalCount >= 0 ? itemTypeStart % ContentConstraintCount() : 0;
  const int wanted = rest > 0 ? rest : ContentConstraintCount();
  if (totalCount >= 0 && itemTypeStart < wanted) return 0;
  int made = 0;
  for (Node* cell; made < wanted && (cell = InstantiateNextItem(itemTypeStart - 1)); ++made) {
    --itemTypeStart;
    cell->SetIndex(0);
  }
  if (made == 0 || std::ssize(Cells()) != before + made) return 0;
  RebuildNow(Content());
  const float size = RowSize(0, made);
  if (!reverseDirection && keepsPlace) Shift(GetVector(size));
  return size;
}

float LoopScrollCore::DeleteItemAtStart() {
  if (Cells().empty() || (totalCount >= 0 && itemTypeEnd >= totalCount - 1)) return 0;
  const int count = std::min(ContentConstraintCount(), static_cast<int>(Cells().size()));
  const float size = RowSize(0, count);
  itemTypeStart += count;
  ReturnCells(0, count);
  if (!reverseDirection) Shift(-GetVector(size));
  return size;
}

float LoopScrollCore::DeleteItemAtEnd() {
  if (Cells().empty() || (totalCount >= 0 && itemTypeStart < ContentConstraintCount())) return 0;
  const int cells = static_cast<int>(Cells().size()), count = (cells - 1) % ContentConstraintCount() + 1;
  const float size = RowSize(cells - count, count);
  itemTypeEnd -= count;
  ReturnCells(cells - count, count);
  if (reverseDirection) Shift(GetVector(size));
  return size;
}

void LoopScrollCore::StartOver(int index) {
  StopMovement();
  ReturnCells(0, static_cast<int>(Cells().size()));
  itemTypeStart = itemTypeEnd = totalCount < 0 ? index : std::clamp(index, 0, totalCount);
}

float LoopScrollCore::Fill(float size, bool backwards, bool keepsPlace) {
  float filled = 0;
  while (filled < size) {
    const float row = Grown(backwards ? NewItemAtStart(keepsPlace) : NewItemAtEnd());
    if (row <= 0) break;
    filled += row;
  }
  return filled;
}

void LoopScrollCore::SetOffset(float value) {
  Vec2 by;
  by[static_cast<int>(axis)] = value - GetDimension(Content().Anchored());
  Shift(by);
}

void LoopScrollCore::RefreshCells() {
  if (!IsActive()) {
    if (!whenShown) whenShown = {this, &LoopScrollCore::RefreshCells};
    return;
  }
  const Counted busy(changing);
  int kept = 0;
  for (; kept < std::ssize(Cells()) && HasItem(itemTypeStart + kept); ++kept) {
    Guarded(Class().name, [&] { BindCell(*Cells()[kept], itemTypeStart + kept); });
  }
  ReturnCells(kept, static_cast<int>(Cells().size()) - kept);
  if (totalCount >= 0) itemTypeStart = std::min(itemTypeStart, totalCount);
  itemTypeEnd = itemTypeStart + kept;
}

// A row that is larger than the margin would come and go in turn.
float LoopScrollCore::Grown(float rowSize) {
  if (threshold < rowSize) threshold = 1.1f * rowSize;
  return rowSize;
}

// One row at most at each end: a fast throw fills in over the next frames.
bool LoopScrollCore::UpdateRows() {
  if (m_LockedUpdateItems || changing > 0 || !IsActive()) return false;
  const Area view = ViewArea(), box = ContentBox();
  const bool vertical = axis == Axis::Vertical;
  const float beforeView = vertical ? box.Max().y - view.Max().y : view.x - box.x;
  const float afterView = vertical ? view.y - box.y : box.Max().x - view.Max().x;
  const float least = vertical ? 1 : 0;
  const float atEnd = afterView < least ? Grown(NewItemAtEnd()) : afterView > threshold ? DeleteItemAtEnd() : 0;
  const float atStart = beforeView < least ? Grown(NewItemAtStart()) : beforeView > threshold ? DeleteItemAtStart() : 0;
  return atEnd > 0 || atStart > 0;
}

void LoopScrollCore::UpdateItems() {
  UpdateRows();
  ScrollView::UpdateItems();
}

float LoopScrollCore::PartHeld() const {
  return totalCount > 0 && CellCount() > 0 ? Ratio(CellCount(), totalCount) : 1;
}

LoopScrollCore::Estimate LoopScrollCore::EstimateAlong(Axis along) {
  const Area view = ViewArea(), area = ContentArea();
  const int i = static_cast<int>(along);
  const float seenFrom = along == Axis::Vertical ? area.Max().y - view.Max().y : view.x - area.x;
  const float cell = area.Size()[i] / static_cast<float>(CellCount());
  return {seenFrom + cell * static_cast<float>(itemTypeStart),
          area.Size()[i] - view.Size()[i] + cell * static_cast<float>(totalCount - CellCount()), cell};
}

Vec2 LoopScrollCore::Position() {
  if (totalCount < 1 || CellCount() < 1) return {0.5f, 0.5f};
  const auto part = [&](Axis along) {
    const Estimate all = EstimateAlong(along);
    return all.range > 0 ? all.passed / all.range : all.passed > 0 ? 1.f : 0.f;
  };
  return {part(Axis::Horizontal), part(Axis::Vertical)};
}

void LoopScrollCore::SetPosition(Axis along, float value) {
  if (totalCount < 1 || CellCount() < 1 || along != axis) return;
  RebuildNow(Content());
  const auto distance = [&] {
    const Estimate all = EstimateAlong(axis);
    return value * std::max(all.range, 0.f) - all.passed;
  };
  if (std::abs(distance()) <= 0.01f) return;
  Leap(distance());
  StopMovement();
  // Each new row makes the estimate a better one.
  constexpr int mostRows = 200;
  for (int rows = 0; rows < mostRows && CellCount() > 0; ++rows) {
    Shift(GetVector(distance()));
    if (!UpdateRows()) break;
  }
}

// Leaves out the rows on a long way, which nobody would see.
void LoopScrollCore::Leap(float distance) {
  if (m_LockedUpdateItems || changing > 0 || !IsActive() || std::abs(distance) < GetDimension(ContentArea().Size()))
    return;
  const int target =
      std::clamp(itemTypeStart + ToInt(distance / EstimateAlong(axis).cell), 0, std::max(totalCount - CellCount(), 0));
  StartOver(target - target % ContentConstraintCount());
  Fill(ViewSize() + ContentSpacing(), false);
}

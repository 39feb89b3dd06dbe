#include "ui/lists/LoopScrollRect.h"

#include "assets/ResourceManager.h"
#include "engine/lists/BlankRow.h"
#include "engine/widgets/BlankLayout.h"
#include "ui/kit/FlowLayout.h"

static Class<LoopVerticalScrollRect> loopScrollRectVertical{"LoopVerticalScrollRect"};
static Class<LoopHorizontalScrollRect> loopHorizontal{"LoopHorizontalScrollRect"};

void LoopScrollRect::Show(int count, ClassInfo& row, Callback<void(Node&, int)> fill) {
  ClearCells();
  RowsAre(row);
  filler = std::move(fill);
  totalCount = count;
  OpenAtBottom(0);
}

Node* LoopScrollRect::TakeCell(int index) {
  if (filler) return prefabSource.GetObject();
  const std::string name = prefabNameFunc ? prefabNameFunc(index) : *prefabName;
  if (name.empty()) return nullptr;
  const int count = prefabCountFunc ? prefabCountFunc(index) : *poolSize;
  Node* cell = ResourceManager::Instance().GetObjectFromPool(name, true, std::max(count, 1));
  if (cell && cell->Get<BlankLayout>()) {  // made from its class
    const float width = ViewArea().width;
    BlankRow::SetSize(*cell, {width, BlankRow::Dress(*cell, width)});
  }
  if (cell && cell->GetExact<FlowLayout>())  // made from an outline: it fills the list's other axis
    cell->GetOrAdd<FlowItem>().SetFlexible(axis == Axis::Vertical ? Vec2{1, 0} : Vec2{0, 1});
  return cell;
}

void LoopScrollRect::BindCell(Node& cell, int index) {
  if (const auto fill = filler) return fill(cell, index);
  cell.Send("ScrollCellIndex", index);
  if (prefabParamentFunc) cell.Send("ScrollCellContent", prefabParamentFunc(index));
}

void LoopScrollRect::ReturnCell(Node& cell) {
  if (filler) return prefabSource.ReleaseObject(cell);
  cell.Send("ScrollCellReturn");
  ResourceManager::Instance().ReturnObjectToPool(&cell);
  if (cell.Parent() != &Content().node) return;
  cell.SetParent(nullptr);  // its pool is no more
  Destroy(&cell);
}

ScrollPace LoopScrollRect::Pace() const {
  ScrollPace pace = LoopScrollCore::Pace();
  pace.slowest = 0;
  pace.slowestGlide = 1;
  return pace;
}

void LoopScrollRect::Init(int startId) {
  if (!StartAtTopOrLeft) return OpenAtBottom(startId);
  StopWaiting();
  m_LockedUpdateItems = false;
  StartOver(0);  // the next frames fill it
}

void LoopScrollRect::OpenAtBottom(int startId) {
  m_LockedUpdateItems = false;
  StartOver(totalCount - startId);
  if (WaitsToBeShown([=, this] { OpenAtBottom(startId); }) || totalCount < 1) return;
  initFinish = false;
  SetOffset(0);
  Fill(ViewSize() + ContentSpacing() + 1, true, false);
  SetPosition(axis, 1);
  initFinish = true;
}

void LoopScrollRect::RefillCells(int startIdx) {
  StopWaiting();
  m_LockedUpdateItems = false;
  const int start = reverseDirection ? totalCount - startIdx : startIdx;
  if (prefabNameFunc) {
    StopMovement();
    Renumber(start + static_cast<int>(Cells().size()));
    RefreshCells();
  } else {
    StartOver(start);
  }
  SetOffset(0);
}

void LoopScrollRect::ClearCells() {
  StopWaiting();
  m_LockedUpdateItems = false;
  totalCount = 0;
  StartOver(0);
}

// The cells stay as they are, and are the last ones before `end` from now on.
void LoopScrollRect::Renumber(int end) {
  if (std::ssize(Cells()) > end) return StartOver(end);
  itemTypeStart = end - static_cast<int>(Cells().size());
  itemTypeEnd = end;
}

void LoopScrollRect::AddNewBottomCell(int targetId) {
  const bool follows = IsAtBottom();
  totalCount = targetId > 0 ? targetId : totalCount + 1;
  if (!follows) return itemTypeEnd > totalCount ? RefreshCells() : void();
  if (!IsActive()) return OpenAtBottom(0);
  Renumber(totalCount - 1);
  NewItemAtEnd();
  RefreshToBottom();
}

void LoopScrollRect::RefreshToBottom() {
  if (IsActive()) Run(MoveToBottom());
}

Routine LoopScrollRect::MoveToBottom() {
  m_LockedUpdateItems = true;
  co_await NextFrame();
  m_LockedUpdateItems = false;
  SetPosition(axis, 1);
}

bool LoopScrollRect::IsBottom() {
  return std::abs(GetDimension(Position()) - 1) <= 0.05f || (ContentBoundSmallThanView() && itemTypeStart == 0);
}

template ClassInfo& ClassInfo::Of<LoopHorizontalScrollRect>();
template ClassInfo& ClassInfo::Of<LoopVerticalScrollRect>();

#include "ui/lists/B3LoopScrollRect.h"

void B3LoopScrollRect::InitScrollRect(LoopScrollFillDataSource::LoopScrollAction update,
                                      LoopScrollFillDataSource::LoopScrollAction release) {
  Install(std::make_shared<LoopScrollFillDataSource>(std::move(update), std::move(release)));
}

void B3LoopScrollRect::InitScrollRect(const LoopScrollIndexSource& source) {
  Install(std::make_shared<LoopScrollIndexSource>(source));
}

void B3LoopScrollRect::Install(std::shared_ptr<B3LoopScrollDataSource> source) {
  if (dataSource) dataSource->ClearAll();
  dataSource = std::move(source);
}

void B3LoopScrollRect::SetObjectsToFill(LoopScrollItems value) {
  objectsToFill = std::move(value);
  if (dataSource) dataSource->objectsToFill = objectsToFill;
}

void B3LoopScrollRect::BindCell(Node& cell, int index) {
  if (const auto source = dataSource) source->ProvideData(cell, index);
}

void B3LoopScrollRect::ReturnCell(Node& cell) {
  if (const auto source = dataSource) Guarded(Class().name, [&] { source->ReleaseData(cell); });
  prefabSource.ReleaseObject(cell, hidesCells);
}

void B3LoopScrollRect::RefillCells(int offset) {
  if (WaitsToBeShown([=, this] { RefillCells(offset); })) return;
  StartOver(reverseDirection ? totalCount - offset : offset);
  const float filled = Fill(ViewSize(), reverseDirection);
  Fill(ViewSize() - filled, !reverseDirection);  // where the items ran out
  SetOffset(0);
}

void B3LoopScrollRect::RefillCellsFromEnd(int offset) {
  if (totalCount < 0 || ContentConstraintCount() > 1) return;
  if (WaitsToBeShown([=, this] { RefillCellsFromEnd(offset); })) return;
  StartOver(reverseDirection ? offset : totalCount - offset);
  const float beyond = std::max(Fill(ViewSize(), !reverseDirection) - ViewSize(), 0.f);
  SetOffset(GetDimension(GetVector(reverseDirection ? -beyond : beyond)));
}

void B3LoopScrollRect::ClearCells() {
  StopWaiting();
  totalCount = 0;
  SetObjectsToFill(nullptr);
  StartOver(0);
}

void B3LoopScrollRect::JumpToBottom() {
  if (WaitsToBeShown({this, &B3LoopScrollRect::JumpToBottom})) return;
  hidesCells = false;  // most are taken again at once, and would flicker
  StartOver(reverseDirection ? 0 : totalCount);
  hidesCells = true;
  Fill(ViewSize(), !reverseDirection, false);
  prefabSource.SetFalse();
  RefreshToBottom();
}

void B3LoopScrollRect::RefreshToBottom() {
  if (IsActive()) Run(MoveToBottom());
}

Routine B3LoopScrollRect::MoveToBottom() {
  canskip = true;
  co_await NextFrame();
  canskip = false;
  if (!BeyondBottom() && !BeyondTop()) co_return;
  Content().SetAnchored({0, Content().Size().y - ViewArea().height});
  UpdateItems();
}

bool B3LoopScrollRect::BeyondTop() { return itemTypeEnd == totalCount && Content().Size().y > ViewArea().height; }
bool B3LoopScrollRect::BeyondBottom() { return ViewArea().height < Content().Size().y - Content().Anchored().y; }

Vec2 B3LoopScrollRect::LineSize() {
  const GridLayout* grid = Grid();
  return grid ? grid->CellSize() + grid->Spacing() : Vec2::one;
}

int B3LoopScrollRect::ViewCount() {
  return Grid() ? ToInt(Round(Ratio(ViewSize(), GetDimension(LineSize())))) * ContentConstraintCount() : 0;
}

void B3LoopScrollRect::MoveTo(Vec2 anchored) {
  LoopScrollCore::MoveTo(anchored);
  if (BeyondTop()) OnBeyondBottom();
}

void B3LoopScrollRect::OnEnable() {
  canskip = false;
  LoopScrollCore::OnEnable();
}

void B3LoopScrollRect::OnLateFrame() {
  if (canskip) return;
  LoopScrollCore::OnLateFrame();
  ShowBars();  // they also follow the number of items
}

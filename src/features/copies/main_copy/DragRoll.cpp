/*
 * Turns a wheel of chapter cells, by code or by hand, and reports the chapter that comes to rest
 * in the middle. The state behind it is `place`, measured in chapters: TurnTo sets it, rotates the
 * wheel and, when another chapter becomes the nearest, changes the visible cells and the title.
 * One routine turns at a time, because Begin stops the former and a drag stops it too.
 * CreateChilds and the callbacks have to come before the first turn.
 */
#include "features/copies/main_copy/DragRoll.h"

#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "features/copies/Events.h"
#include "framework/events/EventManager.h"

static Class<DragRoll> dragRollEntry{"DragRoll"};

void DragRoll::CreateChilds(int count) {
  pageNum = std::max(count, 1);
  RefreshChapterItem();
}

void DragRoll::RefreshChapterItem() {
  item.Show(std::views::iota(0, pageNum), [this](RollCellData& cell, int page) {
    // Cell 2 at the default 8.5 degrees is turned by -17, and TurnTo(2) turns the wheel by +17, so
    // the cell then stands upright at the top.
    const Quat turn = Quat::Euler({0, 0, -cellAngle * static_cast<float>(page)});
    cell.node.SetLocalRotation(turn);
    cell.node.SetLocalPosition(turn * Vec3{0, radius, 0});
    UpdateCell(cell, page);
  });
  UpdateItemActive(GetPageIndex());
}

// Rounds to the nearest chapter: 2.4 gives 2 and 2.5 gives 3. With no pages yet the upper bound is
// held at 0, since clamp needs a valid range.
int DragRoll::GetPageIndex() const { return std::clamp(ToInt(std::floor(place + 0.5f)), 0, std::max(pageNum - 1, 0)); }

void DragRoll::UpdateItemActive(int page) {
  constexpr int besides = 2;
  const auto cells = item.Shown();
  for (int i = 0; i < std::ssize(cells); ++i) cells[i]->node.SetActive(std::abs(i - page) <= besides);
}

void DragRoll::TurnTo(float newPlace) {
  place = newPlace;
  roteTrans->SetLocalEuler({0, 0, cellAngle * place});
  // shownPage starts at -1, which no page equals, so the first turn always updates the cells and
  // the title.
  if (std::exchange(shownPage, GetPageIndex()) == GetPageIndex()) return;
  UpdateItemActive(shownPage);
  UpdateChapterTitle(shownPage);
}

void DragRoll::UpdateSelectInfoDirectore(const Status& status) {
  TurnTo(static_cast<float>(status.initPageNumbe));
  Select(status);
}

void DragRoll::Select(const Status& status) {
  selectedPage = status.initPageNumbe;
  SelectCell(status);
}

// Turning by itself.

void DragRoll::Begin(Routine turn) {
  turning.Stop();
  turning = Run(std::move(turn));
}

Routine DragRoll::Approach(float goal, float speed) {
  constexpr float near = 0.003f;
  // A frame covers the share 1 - exp(-speed * delta) of the way left, so the pace does not depend
  // on the frame rate: at speed 7, 0.1 seconds cover about half. The goal is only ever approached,
  // hence the threshold and the exact TurnTo at the end.
  while (std::abs(goal - place) > near) {
    co_await NextFrame();
    TurnTo(Lerp(place, goal, 1 - std::exp(-speed * TheClock().unscaledDelta)));
  }
  TurnTo(goal);
}

Routine DragRoll::Celebrate(int page) {
  const auto cells = item.Shown();
  if (page >= 0 && page < std::ssize(cells)) EffectPlay(*cells[page]);
  co_await Seconds(1);
}

Routine DragRoll::TurnSmoothly(Status status, bool playEffect) {
  const float speed = smooting * (status.isClickMove ? *delayTween : 1);
  co_await Approach(static_cast<float>(status.initPageNumbe), speed);
  if (playEffect) co_await Celebrate(status.initPageNumbe);
  Select(status);
  co_await NextFrame();
  EventManager::TriggerEvent(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectEnd);
}

// It draws back, swings beyond the chapter and comes to rest there. Nothing lies beyond the last one.
Routine DragRoll::TurnWithASwing(Status status, bool playEffect) {
  constexpr float back = 0.2f, beyond = 0.4f, quick = 14;
  constexpr int calm = 7;  // chapters from the end: to that one it swings without drawing back
  const auto goal = static_cast<float>(status.initPageNumbe);
  const bool isLast = status.initPageNumbe == pageNum - 1;
  // From chapter 3 to 4 the place runs to 2.8, on to 4.4 and back to 4.
  if (status.initPageNumbe != pageNum - calm) co_await Approach(place - back, quick);
  co_await Approach(isLast ? goal : goal + beyond, smooting);
  if (!isLast) co_await Approach(goal, quick);
  if (playEffect) co_await Celebrate(status.initPageNumbe);
  Select(status);
  co_await Seconds(0.8f);
  EventManager::TriggerEvent(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectEnd);
}

// Turning by hand.

std::optional<float> DragRoll::PointerAt(const PointerEvent& event) const {
  const auto point = ScreenToLocal(*node.rect, event.position, event.pressCamera);
  if (!point) return {};
  // One unit is the sideways step from the top cell to its neighbour: 1500 * sin(8.5 degrees),
  // about 222, with the default settings.
  return point->x / (radius * std::sin(ToRadians(cellAngle)));
}

void DragRoll::OnBeginDrag(PointerEvent& event) {
  const auto pointer = PointerAt(event);
  if (!pointer || pageNum == 0) return;
  turning.Stop();
  // The sum of pointer and place stays fixed during a drag: taken at 1 with place 3 it is 4, and a
  // pointer at 0.5 then gives place 3.5.
  dragFrom = *pointer + place;
}

void DragRoll::OnDrag(PointerEvent& event) {
  constexpr float slack = 0.4f;  // beyond the first and the last chapter
  const auto pointer = PointerAt(event);
  if (dragFrom && pointer) TurnTo(std::clamp(*dragFrom - *pointer, -slack, static_cast<float>(pageNum - 1) + slack));
}

void DragRoll::OnEndDrag(PointerEvent&) {
  if (std::exchange(dragFrom, {})) ComeToRest();
}

void DragRoll::ComeToRest() {
  if (selectedPage) Begin(Settle());
}

Routine DragRoll::Settle() {
  const int page = GetPageIndex();
  co_await Approach(static_cast<float>(page), smooting);
  // Falling back to the chapter already selected reports nothing, so the owner does not rebuild
  // what it shows.
  if (page != selectedPage) Select(StatusOf(page));
}

template ClassInfo& ClassInfo::Of<DragRoll>();

#include "features/bag/warehouse/WarehouseMove.h"

#include "base/Clock.h"
#include "ui/kit/FlowLayout.h"

static Class<WarehouseMove> warehouseMoveEntry{"WarehouseMove"};
static Class<DragListenerHelper> dragListenerHelperEntry{"DragListenerHelper"};

void WarehouseMove::OnFrame() {
  const Vec2 size = scroll->Viewport().Size();
  for (const Node* storage : scroll->Content().node.Children()) {
    auto* item = storage->GetExact<FlowItem>();
    if (item && item->Preferred() != size) item->SetPreferred(size);
  }
  if (!scroll->IsDragging() && sliding.Done()) MoveTo(PlaceOf(seen));
}

void WarehouseMove::StartTweenDirector(int index) {
  sliding.Stop();
  scroll->StopMovement();
  MoveTo(PlaceOf(seen = index));
  scrollAction(index);
}

void WarehouseMove::StartTween(int index) {
  sliding.Stop();
  scroll->StopMovement();
  sliding = Run(Slide(PlaceOf(seen = index)));
  scrollAction(index);
}

Routine WarehouseMove::Slide(float target) {
  constexpr float duration = 0.2f;
  const float from = scroll->Content().Anchored().x;
  for (float passed = 0; passed < duration;) {
    co_await NextFrame();
    passed += TheClock().delta;
    scroll->StopMovement();
    MoveTo(Lerp(from, target, std::min(passed / duration, 1.f)));
  }
}

// Half a storage is enough to reach the next.
void WarehouseMove::CalculatePosIndex() {
  const float width = scroll->Viewport().Size().x, passed = Ratio(-scroll->Content().Anchored().x, width);
  const int last = std::max(ToInt(Round(Ratio(scroll->Content().Size().x, width))) - 1, 0);
  StartTween(std::clamp(ToInt(std::floor(passed + 0.5f)), 0, last));
}

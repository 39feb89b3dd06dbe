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
}

void WarehouseMove::StartTweenDirector(int index) {
  sliding.Stop();
  scroll->StopMovement();
  scroll->Content().SetAnchored({-PageWidth() * static_cast<float>(index), scroll->Content().Anchored().y});
  scrollAction(index);
}

void WarehouseMove::StartTween(int index) {
  sliding.Stop();
  scroll->StopMovement();
  sliding = Run(Slide(-PageWidth() * static_cast<float>(index)));
  scrollAction(index);
}

Routine WarehouseMove::Slide(float target) {
  constexpr float duration = 0.2f;
  const Vec2 from = scroll->Content().Anchored();
  for (float passed = 0; passed < duration;) {
    co_await NextFrame();
    passed += TheClock().delta;
    scroll->StopMovement();
    scroll->Content().SetAnchored({Lerp(from.x, target, std::min(passed / duration, 1.f)), from.y});
  }
}

// Half a storage is enough to reach the next.
void WarehouseMove::CalculatePosIndex() {
  const float passed = Ratio(-scroll->Content().Anchored().x, PageWidth());
  const int last = std::max(ToInt(Round(Ratio(scroll->Content().Size().x, PageWidth()))) - 1, 0);
  StartTween(std::clamp(ToInt(std::floor(passed + 0.5f)), 0, last));
}

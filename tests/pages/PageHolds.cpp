#include "base/Random.h"
#include "engine/input/Input.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Selectable.h"
#include "framework/events/EventManager.h"
#include "pages/PageVisit.h"
#include "protocol/MessageText.h"
#include "story/Events.h"
#include "ui/events/PointerStates.h"
#include "ui/events/UIEventListener.h"
#include "ui/MessageBoxManager.h"

namespace {
// Whatever waits for the end of a press or a drag. Buttons and their looks have nothing else to do then, and a list
// only stops gliding.
bool CanBeHeld(const Node& node) {
  return std::ranges::any_of(node.Components(), [](const Component* component) {
    const auto& info = component->Class();
    const bool isPlain = dynamic_cast<const Selectable*>(component) || dynamic_cast<const PointerStates*>(component) ||
                         dynamic_cast<const UIEventListener*>(component) || dynamic_cast<const ScrollView*>(component);
    return !isPlain && component->IsActive() && (info.Overrides(Call::OnUp) || info.Overrides(Call::OnEndDrag));
  });
}

bool IsWithinFingersReach(const Node& node, Vec2 point) {
  const auto hits = HitAll(point);
  Node* hit = hits.empty() ? nullptr : hits.front().node.Get();
  return hit && (FindReceiver(hit, Call::OnDown) == &node || FindReceiver(hit, Call::OnDrag) == &node);
}

std::string KindOf(const Node& page, const Node& node) {
  std::string path = PathWithin(page, node);
  std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
  return path;
}
}

// Of each kind the first one within reach.
std::map<std::string, Vec2> PageVisit::HoldableNow() const {
  std::map<std::string, Vec2> found;
  const Node* shown = Shown();
  if (!shown) return found;
  shown->Walk([&](const Node& node) {
    if (!node.ActiveInTree()) return false;
    if (const Vec2 point = test.CenterOf(node); node.rect && CanBeHeld(node) && IsWithinFingersReach(node, point))
      found.emplace(KindOf(*shown, node), point);
    return true;
  });
  return found;
}

void PageVisit::NoteHoldable(const Route& route) {
  for (const auto& kind : HoldableNow() | std::views::keys) holdable.emplace(kind, route);
}

// What the page says, offers and asks for once it is pressed again after a talk that began while a finger was held
// there, or right after the device had taken it away.
PageVisit::Offer PageVisit::OfferAfterHold(const std::string& kind, bool isDragged, bool isHeld) {
  Random::Seed(luck);
  Route route = holdable.at(kind);
  route.emplace_back();  // all its presses are made
  if (!GoAlong(route)) return {};
  const auto holdableNow = HoldableNow();
  const auto place = holdableNow.find(kind);
  if (place == holdableNow.end()) return {};
  const Vec2 point = place->second, way{90, 70};
  constexpr int finger = 0, steps = 6;
  test.game.Forget();
  test.Down(point, finger);
  test.Frames(1);
  for (int step = 1; isDragged && step <= steps; ++step) {
    test.Move(point + way * (static_cast<float>(step) / steps), finger);
    test.Frames(1);
  }
  test.Frames(12, 0.1);  // for long presses, and until a list would not glide on
  // The talk comes in any case: after it some pages ask the server anew.
  if (!isHeld) The<Input>().Cancel(finger);
  EventManager::TriggerEvent(CommonEvent::On_DialogHideTownPage);
  test.Frames(2, 0.5);
  if (isHeld) test.Up(point, finger);
  EventManager::TriggerEvent(CommonEvent::On_DialogShowTownPage);
  test.Frames(4, 0.5);
  test.Press(point);
  Wait();
  Offer offer;
  for (const Message& request : test.game.Received())
    if (request.Name() != "CSHeartBeat")
      offer.insert(fmt::format("the request {}{}", request.Name(), MessageText::Show(request)));
  if (const Node* shown = Shown()) {
    for (const Sight& sight : SightsOf(*shown))
      if (sight.kind == Sight::Words) offer.insert(fmt::format("\"{:.40}\"", sight.node->Get<Text>()->GetText()));
  }
  offer.merge(OfferNow());
  MessageBoxManager::Clear();
  return offer;
}

// Whoever is pressed or dragged as a talk begins is let go, and afterwards does what it did before.
void PageVisit::HoldThroughTalks() {
  constexpr int mostDoubts = 4;
  int doubts = 0;
  for (const std::string& kind : holdable | std::views::keys) {
    for (const bool isDragged : {false, true}) {
      if (doubts >= mostDoubts) return;
      Begin(fmt::format("after a talk that began while {} was {}", kind, isDragged ? "dragged" : "held"));
      mayComplain = true;
      const size_t known = faults.size();
      const auto offer = [&](bool isHeld) { return OfferAfterHold(kind, isDragged, isHeld); };
      std::string difference;
      if (offer(true) != offer(false)) {
        ++doubts;
        difference = DifferenceByTalk(offer);
      }
      faults.resize(known);
      if (!difference.empty()) Blame({"held", kind.substr(kind.rfind('/') + 1), difference});
    }
  }
}

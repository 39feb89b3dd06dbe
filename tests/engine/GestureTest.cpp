/*
 * Throws random presses, moves, hidings and destructions at a changing tree of panels and checks
 * that pointer calls still come in a sensible order. The witnesses hold the checks: each keeps the
 * state of its own gesture and fails when a call does not fit it. The test itself only drives the
 * pointer and the tree, and stops at the first failure.
 */
#include "engine/layout/Canvas.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

namespace {
// Holds that each call comes in its turn, and that what is hidden hears the end of a press or a drag, but no click.
struct Witness : Component {
  bool inside = false, down = false, dragging = false;
  int clicks = 0;

  // Being hidden ends the hover without a call, so an exit that came later would fail. The press
  // is not reset here, because its end must still be told.
  void OnDisable() override { inside = false; }
  void OnEnter(PointerEvent&) override { EXPECT_FALSE(std::exchange(inside, true)); }
  void OnExit(PointerEvent&) override { EXPECT_TRUE(std::exchange(inside, false)); }
  void OnDown(PointerEvent&) override {
    EXPECT_FALSE(std::exchange(down, true));
    // Starts the count anew, so one press gives at most one click.
    clicks = 0;
  }
  void OnUp(PointerEvent&) override { EXPECT_TRUE(std::exchange(down, false)); }
  void OnClick(PointerEvent&) override {
    EXPECT_TRUE(IsActive());
    EXPECT_EQ(++clicks, 1);
  }
};
struct DragWitness : Witness {
  void OnBeginDrag(PointerEvent&) override { EXPECT_FALSE(std::exchange(dragging, true)); }
  void OnDrag(PointerEvent&) override { EXPECT_TRUE(dragging); }
  void OnEndDrag(PointerEvent&) override { EXPECT_TRUE(std::exchange(dragging, false)); }
};
// Takes drags but hears neither their beginning nor their end.
struct OnlyDrags : Component {
  void OnDrag(PointerEvent&) override {}
};
struct GestureTest : Play {};
}

TEST_F(GestureTest, CallsComeInTurnWhateverHappensToTheirTargets) {
  Node& canvas = MakeNode("Canvas");
  canvas.Add<Canvas>();
  // A fixed seed makes each run repeat the same steps.
  std::mt19937 random(11);
  const auto upTo = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
  const auto place = [&] { return Vec2{static_cast<float>(440 + upTo(400)), static_cast<float>(160 + upTo(400))}; };
  // A panel goes when its parent is destroyed. A handle then turns empty, where a plain pointer
  // would dangle.
  std::vector<Handle<Node>> nodes;
  const auto make = [&] {
    // About half of the panels go below an earlier one, so hiding or destroying can take a whole
    // branch along.
    Node* parent =
        nodes.empty() || upTo(2) ? nullptr : nodes[static_cast<size_t>(upTo(static_cast<int>(nodes.size())))].Get();
    Node& node = MakeNode("panel", parent ? parent : &canvas);
    node.rect->SetSize({static_cast<float>(40 + upTo(200)), static_cast<float>(40 + upTo(200))});
    // Places are in screen coordinates, while the anchor counts from the middle of the canvas, 640
    // by 360.
    node.rect->SetAnchored(place() - Vec2{640, 360});
    node.Add<Image>().SetTakesPointer(upTo(5) != 0);
    switch (upTo(4)) {
      case 0: node.Add<DragWitness>(); break;
      case 1: node.Add<OnlyDrags>(); break;
      default: node.Add<Witness>();
    }
    nodes.emplace_back(node);
  };
  for (int i = 0; i < 12; ++i) make();
  bool isDown = false;
  for (int step = 0; step < 5000 && !HasFailure(); ++step) {
    Node* any = nodes[static_cast<size_t>(upTo(static_cast<int>(nodes.size())))];
    switch (upTo(8)) {
      case 0:
      case 1:
        // The exchange returns the old state and flips it, so presses and releases alternate.
        if (std::exchange(isDown, !isDown)) {
          Up(place());
        } else {
          Down(place());
        }
        break;
      case 2:
        if (any) any->SetActive(!any->Active());
        Frames(1);
        break;
      case 3:
        if (upTo(10) == 0) Destroy(any);
        Frames(1);
        // The frame before has carried out the destruction, so the handles of the whole branch are
        // empty by now. New panels then bring the number back to 12.
        std::erase_if(nodes, [](const Handle<Node>& node) { return !node; });
        while (nodes.size() < 12) make();
        break;
      default: Move(place());
    }
  }
}

/*
 * Checks how elements below a manager get their drawing order, and how loaded assets go with the
 * node that registered them. An element takes a number midway between its neighbours in the order
 * of the tree, within the range of the manager. Where no number is left between them, the elements
 * are numbered anew.
 */
#include "assets/AssetManager.h"
#include "engine/looks/Renderer.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "ui/sorting/ASortingOrderManager.h"
#include "ui/sorting/UGUISortingOrder.h"
#include "ui/widgets/AssetAutoReleasePool.h"

namespace {
struct SortingOrder : Play {
  Node* top = nullptr;
  void Given(int lowest, int highest) {
    top = &MakeNode("top");
    auto& manager = top->Add<ASortingOrderManager>();
    manager.minLayerNum = lowest;
    manager.maxLayerNum = highest;
  }
  Node& Element(Node& parent, int index = -1) {
    Node& element = MakeNode("element", &parent);
    // The index is set before the sorting component is added, so the element is numbered at its
    // final place.
    element.SetIndex(index);
    element.Add<Renderer>();
    element.Add<UGUISortingOrder>();
    return element;
  }
  static int OrderOf(const Node& element) { return element.Get<Renderer>()->Order(); }
};
struct AutoRelease : Play {};
}

TEST_F(SortingOrder, NewcomersAreDrawnBetweenTheirNeighbours) {
  Given(0, 100);
  Node& first = Element(*top);
  Node& last = Element(*top);
  Node& front = Element(*top, 0);
  Node& inner = Element(first);
  // In the order of making: first (0 + 100) / 2 = 50, last (50 + 100) / 2 = 75, front (0 + 50) / 2
  // = 25. inner is drawn after its parent and before last: (50 + 75) / 2 = 62, with the half
  // dropped.
  EXPECT_EQ((std::vector{OrderOf(front), OrderOf(first), OrderOf(inner), OrderOf(last)}),
            (std::vector{25, 50, 62, 75}));

  last.SetIndex(0);
  Frames(1);
  EXPECT_LT(OrderOf(last), OrderOf(front));
  // Away from the manager the element has to give up its id.
  first.SetParent(nullptr);
  Frames(1);
  EXPECT_TRUE(first.Get<UGUISortingOrder>()->SortingId().empty());
}

TEST_F(SortingOrder, AllAreNumberedAnewWhereNoNumberIsFree) {
  // The range holds the three numbers 0, 1 and 2. The first three elements share them out; the
  // fourth finds the range full and gets 0.
  Given(0, 2);
  Node& first = Element(*top);
  Node& second = Element(*top);
  Node& third = Element(*top);
  Node& tooMany = Element(*top);
  EXPECT_EQ((std::vector{OrderOf(first), OrderOf(second), OrderOf(third), OrderOf(tooMany)}),
            (std::vector{0, 1, 2, 0}));
}

TEST_F(AutoRelease, WhatANodeLoadedGoesWithIt) {
  GivenAssets();
  auto& assets = AssetManager::Instance();
  const std::string path = "UIPicture/hero2d/lulu";
  Node& node = MakeNode("node");
  for (int i = 0; i < 3; ++i) {
    // Registered as often as it is loaded, so destroying the node has to give back three loads.
    node.GetOrAdd<AssetAutoReleasePoolComponent>().RegisterReference(path);
    assets.LoadAsset(path);
  }
  Frames(2);
  EXPECT_TRUE(assets.WillLoadAsset(path));
  Destroy(&node);
  Frames(1);
  EXPECT_FALSE(assets.WillLoadAsset(path));
}

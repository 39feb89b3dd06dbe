/*
 * Makes a blank object of each registered class that can be made, lets it live for a frame, copies
 * it and destroys both. ClassInfo gives the names, the way to make each class and, for some, a
 * function that prepares the node. A class that complains about a blank node has its error
 * announced beforehand.
 */
#include "engine/layout/Canvas.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"

struct EveryClass : Play {};

// Those that say themselves what a blank node lacks.
static const std::multimap<std::string, std::string> complaints{{"BigMapPage", "Atlas mesh"},
                                                                {"BigMapPage", "Atlas mesh"},
                                                                {"SeaAreaBigMapPage", "Atlas mesh"},
                                                                {"SeaAreaBigMapPage", "Atlas mesh"},
                                                                {"CommandBufferBloom", "targetCamera 为空"},
                                                                {"CommandBufferBloom", "targetCamera 为空"},
                                                                {"UGUITweenVolume", "needs an AudioSource"},
                                                                {"teset", "Key为空null"},
                                                                {"teset", "Key为空null"}};

// Whatever a template may name can be made without one, lives for a frame, is copied and goes.
TEST_F(EveryClass, CanBeBlankOpenedCopiedAndDestroyed) {
  GivenTables();
  for (const std::string& name : ClassInfo::Names()) {
    SCOPED_TRACE(name);
    ClassInfo& info = *ClassInfo::Find(name);
    if (!info.make || name == "GameMain") continue;  // that one starts the whole client
    // A multimap keeps equal pairs, so a class that stands there twice has its error announced
    // twice.
    for (auto [line, end] = complaints.equal_range(name); line != end; ++line) ExpectError(line->second);
    Node& canvas = MakeNode("Canvas");
    canvas.Add<Canvas>();
    Node& node = MakeNode(name, &canvas);
    if (info.blank) info.blank(node);
    // The blank function may have added the component already. Only the very same class counts,
    // not one derived from it.
    if (!node.Get<Component>() ||
        std::ranges::none_of(node.Components(), [&](Component* c) { return &c->Class() == &info; })) {
      node.Add(info);
    }
    Frames(1);
    Copy(node, &canvas);
    Frames(1);
    // Takes the node and its copy along, and the frame after it lets them go before the next class
    // is made.
    Destroy(&canvas);
    Frames(1);
  }
}

#pragma once
#include "base/Log.h"
#include "scene/objects/GameObj.h"

// What stands over one object's head: its name, title, tags and bubbles.
class ViewHudItem {
 public:
  explicit ViewHudItem(GameObj& owner) : owner(owner) {}

  GameObj& owner;

  void Load(Node& /*model*/) { NOT_BUILT("the displays over objects"); }  // each time that a model has come
  void CancelLoad() {}                                                    // before that model goes
  bool IsLoaded() const { return false; }
  void SetShown(bool /*shown*/) {}
  void Refresh() {}  // something of the owner that it may show has changed
  void SetRotation(const Vec3& /*euler*/) {}

  void SetChatBubble(int64_t /*playerId*/, const std::string& /*text*/, float /*time*/, BubbleType, Vec2 /*offset*/,
                     int /*medalChatId*/ = 0) {
    NOT_BUILT("bubbles over objects");
  }
  void SetChatBubbleEnd() {}
};

#pragma once
#include "scene/hud/Hud.h"

class HudSprite;

enum class ResourceIconType { Collection, Fishing, Lumbering, Hunting, Box };

// A mark for each time that a resource can be gathered. They show only to a player who is near.
class HudResourceTag : public HudChildBase {
 public:
  enum class State { Available, UsedUp, BeingGathered };
  static State StateOf(int mark, int remainNum, int doingNum);

  void SetResourceTag(ResourceIconType type, int totalNum, int remainNum, int doingNum);

  void OnFrame() override;

 private:
  static void SetSprite(HudSprite& sprite, ResourceIconType type, State state);

  Ui<Node> tagObj{this, "tagObj"};
  Cell<HudSprite> resTag{this, "resTag"};
};

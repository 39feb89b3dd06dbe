#pragma once
#include "base/OrderedMap.h"
#include "engine/templates/Ui.h"

// The backgrounds that some heroes have to themselves.
class UIFormationHeroBackGroundComponent : public Component {
 public:
  bool GetURBackGroundObject(int heroId);  // shows the hero's, and answers whether there is one
  void ReleaseURBackGround();

 private:
  OrderedMap<std::string, Handle<Node>> urBackGroundCache;
};

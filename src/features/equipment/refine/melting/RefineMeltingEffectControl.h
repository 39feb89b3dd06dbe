#pragma once
#include "ui/pictures/TextureKit.h"

// The furnace, with up to three pieces that melt in it.
class RefineMeltingEffectControl : public Component {
 public:
  void SetEquips(const std::vector<int>& equipIds);

 private:
  UiList<TextureKit> tkits{this, "tkits", 3};
};

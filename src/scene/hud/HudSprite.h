#pragma once
#include "engine/widgets/Plate.h"
#include "ui/pictures/UGUIAtlas.h"

// A picture out of an atlas, which is looked for when the first one is asked for.
class HudSprite : public Plate {
 public:
  bool SetSpriteName(std::string_view name);  // false, and nothing is shown, where the atlas lacks it
  void SetGlyph(std::string_view word);

  void OnCreate() override;

 private:
  Setting<std::string> atlasPath{this, "atlas"};
  Setting<std::string> glyph{this, "glyph"};  // what it shows at first
  std::optional<std::shared_ptr<UGUIAtlas>> atlas;
};

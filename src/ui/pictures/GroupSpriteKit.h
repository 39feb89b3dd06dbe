#pragma once
#include "engine/widgets/Image.h"
#include "ui/pictures/UGUIAtlas.h"

class SpriteRenderer;

// Shows one picture of its atlas, by name: `frame = "quality_3";`
class GroupSpriteKit : public Component {
 public:
  GroupSpriteKit();

  Setting<std::shared_ptr<UGUIAtlas>> atlas{this, "atlas"};

  void SetSpriteName(std::string_view spriteName);
  void SetMain(std::string_view spriteName) { SetSpriteName(spriteName); }
  bool SpriteExists(std::string_view spriteName) const { return *atlas && (*atlas)->GetSprite(spriteName); }
  ::Image* Image();
  SpriteRenderer* SpriteR();

  void OnEnable() override;
  static void Blank(Node& node) { node.Add<::Image>(); }

 private:
  Maybe<::Image> image{this, "image"};
  Maybe<SpriteRenderer> spriteR{this, "spriteR"};
};
extern template ClassInfo& ClassInfo::Of<GroupSpriteKit>();

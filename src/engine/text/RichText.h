#pragma once
#include "engine/text/SpriteSheet.h"
#include "engine/text/Text.h"
#include "engine/widgets/Event.h"

class Camera;

// A text whose links can be pressed and whose sprites come from a sheet.
class RichText : public Text {
 public:
  Event<std::string, std::string, int> onLink{this, "onLink"};  // id, its visible text, index
  Event<std::string, std::string, int>& MainEvent() { return onLink; }

  struct Link {
    std::string id, text;
  };
  std::vector<Link> Links() const;
  int LinkAt(Vec2 point, Camera* camera) const;  // of the screen; -1: none
  void PressLink(int index);

  const std::shared_ptr<const SpriteSheet>& SpriteAsset() const { return sprites; }
  void SetSpriteAsset(std::shared_ptr<const SpriteSheet> value);
  bool AutoSize() const { return BestFit(); }
  void SetAutoSize(bool value) { SetBestFit(value); }

  void OnEnable() override;

 protected:
  const SpriteSheet* Sprites() const override { return sprites->get(); }
  void TextChanged() override;

 private:
  Setting<std::shared_ptr<const SpriteSheet>> sprites{this, "spriteAsset"};
};
extern template ClassInfo& ClassInfo::Of<RichText>();

// The same standing in the scene.
class WorldText : public RichText {
 public:
  void OnEnable() override;
  void OnDisable() override;
  static const std::vector<WorldText*>& All();  // the active ones
};
extern template ClassInfo& ClassInfo::Of<WorldText>();

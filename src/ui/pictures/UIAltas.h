#pragma once
#include "engine/looks/Texture.h"
#include "engine/templates/Ui.h"

// Sprites by name, which a template lists.
class UIAltas : public Component {
 public:
  using Picture = std::shared_ptr<const Sprite>;
  static constexpr std::string_view ZiSprite = "ZiSprite", commonRes = "commonRes", Frame = "Frame",
                                    Interaction = "Interaction", FormationInfo = "FormationInfo";

  void Set(std::string_view name, Picture sprite);
  Picture GetSprite(std::string_view name) const;

 private:
  int PlaceOf(std::string_view name) const;

  Setting<std::vector<std::string>> spriteNames{this, "spriteNames"};
  Setting<std::vector<Picture>> sprites{this, "sprites"};
};

// Marks a node that carries one.
class Altas : public Component {};

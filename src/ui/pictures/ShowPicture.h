#pragma once
#include "ui/pictures/TextureKit.h"

// For rows that may have shown something else before: without a name there is no picture.
inline void ShowPicture(TextureKit& kit, TextureType type, std::string_view name) {
  kit.SetTextureType(type);
  if (name.empty()) {
    kit.Clear();
  } else {
    kit.SetMain(name);
  }
}
inline void ShowFace(TextureKit& portrait, std::string_view icon) { ShowPicture(portrait, TextureType::HERO2D, icon); }

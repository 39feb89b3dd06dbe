#pragma once
#include "ui/pictures/TextureKit.h"

// A player's portrait in a row that may have shown somebody else before. Without an icon there is none.
inline void ShowFace(TextureKit& portrait, std::string_view icon) {
  portrait.SetTextureType(TextureType::HERO2D);
  icon.empty() ? portrait.Clear() : portrait.SetMain(icon);
}

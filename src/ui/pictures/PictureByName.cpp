#include "ui/pictures/PictureByName.h"

#include "ui/kit/Glyphs.h"
#include "ui/pictures/TextureKit.h"

std::shared_ptr<const Sprite> PictureByName(TextureType type, std::string_view name) {
  if (name.empty()) return nullptr;
  const std::string path = std::string(FolderOf(type)) + std::string(name);
  const auto picture = FindAsset<Sprite>(path);
  const bool isMissing = !picture || (picture->texture && picture->texture->width <= 1);
  return isMissing ? glyphs::OfPath(path) : picture;
}

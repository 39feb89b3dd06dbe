#include "ui/pictures/UIAltas.h"

#include "base/Find.h"

static Class<UIAltas> uiAltasEntry{"UIAltas"};
static Class<Altas> altasEntry{"Altas"};

int UIAltas::PlaceOf(std::string_view name) const {
  return static_cast<int>(std::ranges::find(*spriteNames, name) - spriteNames->begin());
}

void UIAltas::Set(std::string_view name, Picture sprite) {
  const auto place = static_cast<size_t>(PlaceOf(name));
  if (place == spriteNames->size()) spriteNames.Change().emplace_back(name);
  if (place >= sprites->size()) sprites.Change().resize(place + 1);
  sprites.Change()[place] = std::move(sprite);
}

UIAltas::Picture UIAltas::GetSprite(std::string_view name) const { return At(*sprites, PlaceOf(name)); }

#pragma once
#include "data/items/TextureType.h"
#include "engine/looks/Texture.h"

// What a TextureKit shows for a name, for widgets that take sprites. It stays loaded as long as somebody holds it.
std::shared_ptr<const Sprite> PictureByName(TextureType type, std::string_view name);

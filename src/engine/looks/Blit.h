#pragma once
#include "engine/looks/Material.h"
#include "engine/looks/RenderTexture.h"

// Copies a whole picture, stretched to fit. What the material's shader would make of it does not show.
void Blit(const Surface& from, RenderTexture& to, const Material* material = nullptr);

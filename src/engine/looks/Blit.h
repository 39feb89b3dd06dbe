#pragma once
#include "engine/looks/Material.h"
#include "engine/looks/RenderTexture.h"

// Copies a whole picture, stretched to fit, through a pass of the material's shader, which reads it as "_MainTex".
// Both pictures may be the same. While a camera only makes its calls and nobody looks, nothing is drawn.
void Blit(const Surface& from, RenderTexture& to, const Material* material = nullptr, int pass = 0);

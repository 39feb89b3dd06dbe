#pragma once
#include "data/items/TextureType.h"
#include "engine/looks/MeshRenderer.h"
#include "render/page_models/HeldAsset.h"

// Puts an icon or picture on a mesh in the world, such as the face of a card, and holds it only while it is shown.
class TextureKit3D : public Component {
 public:
  Maybe<MeshRenderer> meshRenderer{this, ""};

  void SetTexture(std::string_view resName, TextureType textureType, std::string_view texturePropertyName);
  void SetTexture(const std::string& textureUrl, std::string_view texturePropertyName);
  void SetTexture(std::shared_ptr<const Surface> texture, std::string_view texturePropertyName);
  void LoadTexture(const std::string& resUrl, std::string_view propertyName);
  void UnloadTexture();
  void Clear();

  void OnEnable() override;
  void OnDisable() override { UnloadTexture(); }

 private:
  Routine ShowWhenLoaded(std::string resUrl, std::string propertyName);

  std::string url, property;  // what it is to show, also while it is hidden
  HeldAsset picture;
  std::optional<PropertyId> loadedInto;
};

/*
 * Remembers which picture a mesh is to show and loads it while the component is active. SetTexture
 * with a path stores the wish, LoadTexture requests it, and ShowWhenLoaded puts it on the
 * renderer. OnDisable unloads the picture but keeps url and property, from which OnEnable loads it
 * again.
 */
#include "render/page_models/TextureKit3D.h"

#include "assets/AssetManager.h"
#include "engine/looks/Texture.h"
#include "engine/templates/Class.h"
#include "ui/pictures/TextureKit.h"

static Class<TextureKit3D> textureKit3DEntry{"TextureKit3D"};

void TextureKit3D::SetTexture(std::string_view resName, TextureType textureType, std::string_view texturePropertyName) {
  if (resName.empty() || textureType > TextureType::BLOODYFIGHT) return;
  SetTexture(fmt::format("{}{}", FolderOf(textureType), resName), texturePropertyName);
}

void TextureKit3D::SetTexture(const std::string& textureUrl, std::string_view texturePropertyName) {
  // The same path is ignored even with another property name; Clear forgets the path, so that it
  // can be set anew.
  if (textureUrl.empty() || textureUrl == url) return;
  UnloadTexture();
  url = textureUrl;
  property = texturePropertyName;
  if (IsActive()) LoadTexture(url, property);
}

void TextureKit3D::SetTexture(std::shared_ptr<const Surface> texture, std::string_view texturePropertyName) {
  if (!meshRenderer) return;
  meshRenderer->overrides.SetTexture(texturePropertyName, std::move(texture));
  meshRenderer->SetEnabled(true);
}

void TextureKit3D::LoadTexture(const std::string& resUrl, std::string_view propertyName) {
  if (resUrl.empty() || propertyName.empty()) return;
  // From OnEnable, resUrl is the url field itself, so UnloadTexture must leave that field alone.
  UnloadTexture();
  if (!picture.Request(resUrl)) return;
  loadedInto = propertyName;
  Run(ShowWhenLoaded(resUrl, std::string(propertyName)));
}

Routine TextureKit3D::ShowWhenLoaded(std::string resUrl, std::string propertyName) {
  const auto& assets = AssetManager::Instance();
  // The wait also ends when the asset will not come; GetAsset then finds nothing and the mesh
  // stays hidden.
  co_await Until([&] { return picture.IsLoaded() || !assets.WillLoadAsset(resUrl); });
  if (auto texture = assets.GetAsset<Surface>(resUrl)) SetTexture(std::move(texture), propertyName);
}

void TextureKit3D::UnloadTexture() {
  if (!loadedInto) return;
  // A routine still waiting would otherwise put its old picture on the mesh later.
  StopAll();
  if (meshRenderer) {
    meshRenderer->overrides.SetTexture(*loadedInto, nullptr);
    if (const auto material = meshRenderer->Material()) material->SetTexture("_MainTex", nullptr);
    meshRenderer->SetEnabled(false);
  }
  loadedInto.reset();
  picture.Release();
}

void TextureKit3D::Clear() {
  UnloadTexture();
  url.clear();
}

void TextureKit3D::OnEnable() {
  const auto material = meshRenderer ? meshRenderer->SharedMaterial() : nullptr;
  if (meshRenderer && !(material && material->Texture("_MainTex"))) meshRenderer->SetEnabled(false);
  LoadTexture(url, property);
}

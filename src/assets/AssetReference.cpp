/*
 * Takes one load in the constructor and, if it succeeded, returns it in the destructor.
 */
#include "assets/AssetReference.h"

#include "assets/AssetManager.h"

AssetReference::AssetReference(std::string path) : path(std::move(path)) {
  if (AssetManager::Instance().LoadAsset(this->path)) assets = AssetManager::Instance();
}

AssetReference::~AssetReference() {
  if (assets) assets->UnloadAsset(path);
}

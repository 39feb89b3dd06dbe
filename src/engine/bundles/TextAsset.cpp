#include "engine/bundles/TextAsset.h"

static Result<std::shared_ptr<Asset>> ReadBytes(std::string_view bytes, const std::string&) {
  auto asset = std::make_shared<TextAsset>();
  asset->bytes = bytes;
  return asset;
}

static AssetMaker textAsset{AssetType::Text, &ReadBytes, nullptr, AssetMaker::Thread::Any};
static AssetMaker font{AssetType::Font, &ReadBytes, nullptr, AssetMaker::Thread::Any};
static AssetMaker mask{AssetType::AvatarMask, &ReadBytes, nullptr, AssetMaker::Thread::Any};

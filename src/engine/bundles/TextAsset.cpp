#include "engine/bundles/TextAsset.h"

static Result<std::shared_ptr<Asset>> ReadBytes(std::string_view bytes, const std::string&) {
  auto asset = std::make_shared<TextAsset>();
  asset->bytes = bytes;
  return asset;
}

static AssetMaker textAsset{AssetType::Text, &ReadBytes};
static AssetMaker font{AssetType::Font, &ReadBytes};
static AssetMaker mask{AssetType::AvatarMask, &ReadBytes};

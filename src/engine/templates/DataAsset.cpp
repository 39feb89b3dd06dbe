/*
 * Makes data assets from text: classes are entered by name, and Read looks up the one written,
 * makes an object and applies its settings in order.
 */
#include "engine/templates/DataAsset.h"

// Made at first use, because classes are entered by static objects whose order across files is not
// fixed.
static std::map<std::string, DataAssetClass>& Classes() {
  static std::map<std::string, DataAssetClass> classes;
  return classes;
}

static Result<std::shared_ptr<Asset>> Read(std::string_view bytes, const std::string&) {
  auto written = form::Read(bytes);
  if (!written) return std::unexpected(written.error());
  if (written->size() != 1 || written->at(0).parts.size() != 1)
    return Failure("a data asset is one +Class on one line");
  auto& part = written->at(0).parts[0];
  auto known = Classes().find(part.name);
  if (known == Classes().end()) return Failure("no class of assets is called \"{}\"", part.name);
  auto asset = known->second.make();
  for (auto& setting : part.settings) {
    try {
      known->second.set(*asset, setting);
    } catch (const form::Misfit& misfit) {
      return Failure("line {}: {}.{}: {}", written->at(0).line, part.name, setting.name, misfit.what());
    }
  }
  return asset;
}

void DataAssetClass::Enter(std::string name, AssetType type, DataAssetClass info) {
  Classes()[std::move(name)] = info;
  static std::deque<AssetMaker> makers;
  if (!AssetMaker::Of(type)) makers.emplace_back(type, &Read, info.standIn);
}

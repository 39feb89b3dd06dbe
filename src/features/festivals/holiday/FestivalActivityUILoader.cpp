#include "features/festivals/holiday/FestivalActivityUILoader.h"

#include "assets/AssetLoadHelper.h"
#include "data/player/StaticData.h"
#include "engine/widgets/Image.h"
#include "queries/HolidayBlo.h"
#include "ui/pictures/UGUIAtlas.h"
#include "ui/widgets/Spawn.h"

static Class<FestivalActivityUILoader> festivalUILoaderEntry{"FestivalActivityUILoader"};

void FestivalActivityUILoader::OnStart() {
  const auto* festival = HolidayBlo::GetHolidayType(text::ParseOr(Root().login.HolidayType, 0));
  if (!festival) return;
  loading = Run(LoadUI(AssetLoadHelper::festivalResPrefix + std::string(festival->holidayResName) + "/",
                       std::string(festival->holidayUIAtlasName)));
}

Routine FestivalActivityUILoader::Load(std::string path, AssetType type) {
  if (!AssetManager::Instance().IsAssetExist(path)) co_return;
  loadedPath.emplace_back(path, type);
  co_await AssetLoadHelper::Instance().LoadBundleObjectAsync(path, {}, {}, type);
}

Routine FestivalActivityUILoader::LoadUI(std::string folder, std::string atlasName) {
  const std::string atlasResUrl = folder + atlasName, infoResUrl = folder + std::string(node.Name());
  co_await Load(atlasResUrl, AssetType::Other);
  co_await Load(infoResUrl, AssetType::Other);
  auto& helper = AssetLoadHelper::Instance();
  const auto atlas = helper.SpawnBundleObject<UGUIAtlas>(atlasResUrl);
  const auto info = helper.SpawnBundleObject<UIExternalInfo>(infoResUrl);
  if (atlas && info) co_await LoadUIPicInfo(info, atlas, folder);
}

Node* FestivalActivityUILoader::At(const std::string& hierarchyPath) const {
  Node* page = node.Parent();
  return page && hierarchyPath != "." ? page->Find(hierarchyPath) : page;
}

Routine FestivalActivityUILoader::LoadUIPicInfo(std::shared_ptr<const UIExternalInfo> info,
                                                std::shared_ptr<const UGUIAtlas> atlas, std::string folder) {
  for (const UIPicInfoUnit& unit : info->uiInfos) {
    const Node* place = At(unit.hierarchyPath);
    auto* image = place ? place->Get<Image>() : nullptr;
    const auto sprite = atlas->GetSprite(unit.imageName);
    if (image && sprite) image->SetSprite(sprite);
  }
  for (const UIExternalInfoUnit& unit : info->externalUIInfos) {
    if (!At(unit.hierarchyPath)) continue;
    co_await Load(folder + unit.textureName, AssetType::Texture);
    const auto texture = AssetLoadHelper::Instance().SpawnBundleObject<Surface>(folder + unit.textureName);
    Node* place = At(unit.hierarchyPath);
    if (!texture || !place) continue;
    Node& picture = *added.emplace_back(MakeNode(unit.textureName, place));
    auto& image = picture.Add<RawImage>();
    image.SetTexture(texture);
    image.SetTakesPointer(false);
    picture.rect->SetSize(unit.size);
    picture.rect->SetAnchored(unit.anchoredPosition);
    picture.SetLocalScale(unit.localScale);
    picture.SetLocalEuler(unit.localEulerAngle);
    picture.SetIndex(unit.slibingIndex);
  }
  for (const UIExternalParticleUnit& unit : info->particleInfos) {
    Node* place = At(unit.hierarchyPath);
    Node* effect = place ? Spawn("Particles/" + unit.particleResUrl, *place) : nullptr;
    if (!effect) continue;
    added.emplace_back(*effect);
    effect->SetLocalPosition(unit.offset);
    effect->SetLocalScale(unit.scale);
    effect->SetLocalEuler(unit.euler);
    effect->SetIndex(unit.slibingIndex);
  }
}

void FestivalActivityUILoader::Destroy() {
  loading.Stop();
  for (const auto& each : std::exchange(added, {})) {
    if (each) ::Destroy(each);
  }
  for (const auto& [path, type] : std::exchange(loadedPath, {}))
    AssetLoadHelper::Instance().UnloadBundleObject(path, type);
}

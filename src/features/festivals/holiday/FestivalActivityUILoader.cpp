/*
 * Gives the parent of its node the look of the current festival. OnStart loads an atlas and a
 * description from the festival's folder, and LoadUIPicInfo follows the description: it swaps
 * sprites, then adds pictures, then spawns effects. The paths of loaded assets gather in
 * `loadedPath`, which OnDestroy uses to unload them.
 */
#include "features/festivals/holiday/FestivalActivityUILoader.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "data/player/StaticData.h"
#include "engine/layout/LayoutSource.h"
#include "engine/widgets/Image.h"
#include "features/festivals/holiday/HolidayBlo.h"
#include "ui/pictures/UGUIAtlas.h"
#include "ui/widgets/Spawn.h"

static Class<FestivalActivityUILoader> festivalUILoaderEntry{"FestivalActivityUILoader"};

// Only a load that succeeded is noted, once for each time, so that OnDestroy makes one unload for
// each of them.
template <class T>
auto FestivalActivityUILoader::Load(const std::string& path) {
  auto loaded = AssetManager::Instance().LoadAssetImmediately<T>(path);
  if (loaded) loadedPath.push_back(path);
  return loaded;
}

void FestivalActivityUILoader::OnStart() {
  const auto* festival = HolidayBlo::GetHolidayType(text::ParseOr(Root().login.HolidayType, 0));
  if (!festival) return;
  const std::string folder = AssetPrefixes::festivalResPrefix + std::string(festival->holidayResName) + "/";
  const auto atlas = Load<UGUIAtlas>(folder + std::string(festival->holidayUIAtlasName));
  const auto info = Load<UIExternalInfo>(folder + std::string(node.Name()));
  // Needs both; if only one has arrived nothing is changed, but its path is noted and it is still
  // unloaded at the end.
  if (atlas && info) LoadUIPicInfo(*info, *atlas, folder);
}

// Paths start at the parent of this node, not at the node itself. Without a parent the result is
// null for every path.
Node* FestivalActivityUILoader::At(const std::string& hierarchyPath) const {
  Node* page = node.Parent();
  return page && hierarchyPath != "." ? page->Find(hierarchyPath) : page;
}

void FestivalActivityUILoader::LoadUIPicInfo(const UIExternalInfo& info, const UGUIAtlas& atlas,
                                             const std::string& folder) {
  // A unit whose place, image or sprite is not found is passed over, and the rest still apply.
  for (const UIPicInfoUnit& unit : info.uiInfos) {
    const Node* place = At(unit.hierarchyPath);
    auto* image = place ? place->Get<Image>() : nullptr;
    const auto sprite = atlas.GetSprite(unit.imageName);
    if (image && sprite) image->SetSprite(sprite);
  }
  for (const UIExternalInfoUnit& unit : info.externalUIInfos) {
    Node* place = At(unit.hierarchyPath);
    const auto texture = place ? Load<Surface>(folder + unit.textureName) : nullptr;
    if (!texture) continue;
    Node& picture = MakeNode(unit.textureName, place);
    auto& image = picture.Add<RawImage>();
    image.SetTexture(texture);
    // Presses go through the picture to what lies beneath it. Ignoring the layout keeps a layout
    // on the parent from overriding the size and position set below.
    image.SetTakesPointer(false);
    picture.GetOrAdd<LayoutElement>().SetIgnored(true);
    picture.rect->SetSize(unit.size);
    picture.rect->SetAnchored(unit.anchoredPosition);
    picture.SetLocalScale(unit.localScale);
    picture.SetLocalEuler(unit.localEulerAngle);
    picture.SetIndex(unit.slibingIndex);
  }
  for (const UIExternalParticleUnit& unit : info.particleInfos) {
    Node* place = At(unit.hierarchyPath);
    // Effects come from "Particles/" rather than the festival's folder, and they are not noted in
    // `loadedPath`.
    Node* effect = place ? Spawn("Particles/" + unit.particleResUrl, *place) : nullptr;
    if (!effect) continue;
    effect->SetLocalPosition(unit.offset);
    effect->SetLocalScale(unit.scale);
    effect->SetLocalEuler(unit.euler);
    effect->SetIndex(unit.slibingIndex);
  }
}

void FestivalActivityUILoader::OnDestroy() {
  for (const std::string& path : loadedPath) AssetManager::Instance().UnloadAsset(path);
}

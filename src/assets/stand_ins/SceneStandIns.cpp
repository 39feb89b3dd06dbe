/*
 * Provides scenes, navigation meshes and map pictures that are all drawn from the same stage
 * plans. PlanFor turns a scene's path or name into the name of a plan, and the three makers go
 * through it, so that what is seen, walked on and mapped agrees. A scene only holds that name in a
 * Stage part, a mesh is written out as text at once, and a map is painted later.
 */
#include "assets/stand_ins/NameWords.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/stages/NavigationText.h"
#include "engine/art/stages/Stage.h"
#include "engine/art/stages/StageFromAbove.h"
#include "engine/bundles/StandInFor.h"
#include "engine/bundles/TextAsset.h"
#include "engine/looks/Texture.h"
#include "engine/scenes/SceneAsset.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSceneFight.h"

namespace {
struct StageWords {
  std::string_view words, plan;
};
constexpr StageWords stageWords[] = {
    {"deck ship chuanwu", "deck"},
    {"fight arena battle jiemian chenghao", "beach"},
    {"sea ocean yuanhang", "open_sea"},
};

// Rows of a scene that nobody has drawn may name any place, so one that is walked in gets a wide plain.
std::string PlanFor(const std::string& path) {
  const std::string name = LastName(path);
  // A stage drawn for the very name comes first, then one for the name without its last part.
  if (TheArt().Has("stages/" + name)) return name;
  const std::string place = name.substr(0, name.rfind('_'));  // "homeland_evening" is the same place
  if (TheArt().Has("stages/" + place)) return place;
  const auto isIt = [&](std::string_view resource) { return text::SameIgnoringCase(LastName(resource), name); };
  const bool isWalked = std::ranges::any_of(tableSceneClientDao, isIt, &TableSceneClient::sceneResName);
  // The whole path is searched, so a word in a folder counts too.
  const StageWords* named = RowByWords(stageWords, path);
  // With no stage of its own, "maps/fight_arena" becomes a beach if it is only fought in, but a
  // plain if tableSceneClientDao lists it. Only the open sea is also given to scenes that are
  // walked in.
  if (named && (!isWalked || named->plan == "open_sea")) return std::string(named->plan);
  return !isWalked && std::ranges::any_of(tableSceneFightDao, isIt, &TableSceneFight::SceneResName) ? "beach"
                                                                                                    : Stage::Plain;
}

std::shared_ptr<Asset> SceneFor(const std::string& path) {
  auto scene = std::make_shared<SceneAsset>();
  scene->nodes.emplace_back().name = LastName(path);
  scene->nodes[0].parts.push_back({"Stage", true, {{"plan", {PlanFor(path)}}}});
  return scene;
}

std::shared_ptr<Asset> NavigationFor(const std::string& path) {
  constexpr std::string_view ending = "_nav";
  if (!path.ends_with(ending)) return nullptr;
  const std::string name = LastName(path.substr(0, path.size() - ending.size()));
  // The mesh is named after an index of the table, while the plan goes by the scene's resource, so
  // the row has to be found first. Without a row the name itself is tried.
  const auto rows = tableSceneClientDao.GetByOneIndex(name);
  const auto plan = TheArt().FindStage(PlanFor(rows.empty() ? name : std::string(rows[0]->sceneResName)));
  // A plan without a walk gives no mesh, and the caller gets null.
  auto written = plan && plan->walk ? art::NavigationText(*plan, name) : Failure("nobody walks there");
  if (!written) return nullptr;
  auto mesh = std::make_shared<TextAsset>();
  mesh->bytes = std::move(*written);
  return mesh;
}

std::shared_ptr<Asset> MapPictureFor(const std::string& path) {
  constexpr int side = 640;
  const std::string name = LastName(path);
  // A name found as a minimap is painted from above, and only otherwise looked up as a big map,
  // which is painted as a chart.
  const auto* ofMinimap = Find(tableSceneClientDao, &TableSceneClient::miniMap, name);
  const auto* row = ofMinimap ? ofMinimap : Find(tableSceneClientDao, &TableSceneClient::bigMap, name);
  if (!row || row->mapSizeX <= 0 || row->mapSizeZ <= 0) return nullptr;
  const Vec2 middle{row->minimapOriginX, row->minimapOriginY}, half = Vec2{row->mapSizeX, row->mapSizeZ} / 2;
  // The origin in the row is the middle of the map: an origin of 100, 50 with a size of 200 by 100
  // covers 0, 0 to 200, 100.
  const art::Plot plot{middle.x - half.x, middle.y - half.y, middle.x + half.x, middle.y + half.y};
  auto picture = std::make_shared<Texture>(Surface());
  const auto paint = ofMinimap ? &art::PaintFromAbove : &art::PaintChart;
  // The plan's name is worked out now and copied in, but the stage is fetched only when painting.
  // The surface gets its size and pixels then too, so an unpainted map holds none.
  picture->paintLater = [plot, paint, stage = PlanFor(std::string(row->sceneResName))](Surface& surface) {
    surface.width = surface.height = side;
    surface.pixels.resize(side * side);
    if (const auto plan = TheArt().FindStage(stage)) paint(plan, plot, surface);
  };
  return picture;
}

StandInFor mapPictures{AssetType::Texture, "uipicture/minimap/", &MapPictureFor};
StandInFor scenes{AssetType::Scene, "maps/", &SceneFor};
StandInFor navigationMeshes{AssetType::Text, "navigation/", &NavigationFor};
}

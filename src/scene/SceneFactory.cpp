/*
 * Supplies the scene object for a map: the type comes from the scene table, the maker entered for
 * it builds the object at the first visit, and later visits get the same object, initialised anew.
 */
#include "scene/SceneFactory.h"

#include "queries/TableSceneBlo.h"

static std::map<int, SceneFactory::Maker>& SceneMakers() {
  // Makers are entered by static objects of other source files, whose order of construction is not
  // fixed. A local static exists as soon as the first of them calls.
  static std::map<int, SceneFactory::Maker> makers;
  return makers;
}

void SceneFactory::Enter(msg::SceneMapTypeEnum type, Maker make) { SceneMakers()[type] = make; }

std::shared_ptr<SceneBase> SceneFactory::GetScene(const TableSceneClient& row, Any extra) {
  const int type = FieldOr(TableSceneBlo::GetTableScene(row.id), &TableScene::type, msg::SceneMapTypeEnum::MAP_INVAILD);
  const auto maker = SceneMakers().find(type);
  if (maker == SceneMakers().end()) Log::Error("scene {} is of type {}, which has no class", row.id, type);
  auto& scene = scenes[type];
  // A type without a class is logged above and still playable as a plain `SceneBase`.
  if (!scene) scene = maker == SceneMakers().end() ? std::make_shared<SceneBase>() : maker->second();
  scene->SceneType = static_cast<msg::SceneMapTypeEnum>(type);
  scene->Init(row, std::move(extra));
  return scene;
}

std::vector<std::string_view> SceneFactory::PageNames() const {
  std::vector<std::string_view> names;
  for (const auto& [type, scene] : scenes) names.push_back(scene->PageName());
  return names;
}

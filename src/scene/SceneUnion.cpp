#include "scene/SceneUnion.h"

#include "data/union/UnionData.h"
#include "scene/SceneFactory.h"
#include "story/scripting/StoryHelper.h"

static const SceneClass<SceneUnion> sceneUnionEntry{msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR};
static const SceneClass<SceneUnionDinner> sceneUnionDinnerEntry{msg::SceneMapTypeEnum::MAP_TYPE_UOIONDINNER};

void SceneUnion::OpenScenePage() {
  NOT_BUILT("what the manor asks for on entry, its repair NPC and its building sites");
  if (Data<UnionData>().unionId > 0) SceneBase::OpenScenePage();
}

void SceneUnionDinner::OnStart() {
  SceneBase::OnStart();
  StoryHelper::SwitchStoryMoudel(StoryType::SceneRaid);
  NOT_BUILT("a minimap that takes no clicks");
}

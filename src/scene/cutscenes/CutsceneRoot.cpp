/*
 * Gathers the creators in a cutscene, takes in the loaded object or clip for each, then places and
 * binds them and starts the cutscene. The calls must come in that order: InitCutsceneRoot makes
 * the list that registering searches and Play walks through.
 */
#include "scene/cutscenes/CutsceneRoot.h"

#include "base/Find.h"
#include "base/Text.h"
#include "engine/animation/Cutscene.h"
#include "engine/sound/AudioSource.h"
#include "engine/templates/Class.h"

static Class<CutsceneRoot> cutsceneRootEntry{"CutsceneRoot"};
static Class<ActorCreator> actorCreatorEntry{"ActorCreator"};

std::vector<ActorCreator*> CutsceneRoot::InitCutsceneRoot() {
  cutsceneTemplate->SetActive(false);
  const auto creators = node.GetAllBelow<ActorCreator>(true);
  // Starts a fresh list, so whatever was registered before a second call is forgotten.
  actors.emplace();
  for (ActorCreator* creator : creators) actors->push_back({creator});
  return creators;
}

CutsceneRoot::Actor* CutsceneRoot::Expecting(ActorCreator* creator, ActorType type) {
  // Before InitCutsceneRoot there is no list, so every creator counts as unknown.
  Actor* actor = actors ? Find(*actors, [&](const Actor& one) { return one.creator.Get() == creator; }) : nullptr;
  if (!creator) {
    Log::Error("ActorCreator不能为空");
  } else if (!actor) {
    Log::Error("未知的ActorCreator");
  } else if (*creator->actorType != type) {
    Log::Error("注册的资源类型错误，资源路径：{}", *creator->assetPath);
  } else {
    return actor;
  }
  return nullptr;
}

void CutsceneRoot::RegistActorCreatorObject(ActorCreator* actorCreator, Node* object) {
  Actor* actor = Expecting(actorCreator, ActorType::ActorPrefab);
  if (!actor) return;
  if (!object) return Log::Error("注册进剧情场景的预制体为空，创建者为：{}", actorCreator->node.Name());
  object->SetActive(false);
  actor->object = object;
}

void CutsceneRoot::RegistActorCreatorObject(ActorCreator* actorCreator, std::shared_ptr<AudioClip> clip) {
  // A null clip is taken without complaint here; Play warns of it when it finds neither object nor
  // clip.
  if (Actor* actor = Expecting(actorCreator, ActorType::AudioClip)) actor->clip = std::move(clip);
}

void CutsceneRoot::Place(const ActorCreator& creator, Node& object) {
  const std::string path = "CutsceneObjectRoot/" + *creator.relatePath;
  Node* parent = &node;
  for (const auto step : text::Split(path, "/")) {
    // Skips empty steps, so "a//b/" leads to the same node as "a/b". Steps that exist are reused,
    // the others made.
    if (step.empty()) continue;
    Node* known = parent->Find(step);
    parent = known ? known : &MakeNode(std::string(step), parent);
  }
  // This must precede SetParent, or the object would find itself. The counter is shared by all
  // names: after "Guard(1)" may come "Lamp(2)".
  if (parent->Find(object.Name())) object.SetName(fmt::format("{}({})", object.Name(), ++repeatedNames));
  object.SetParent(parent, Keep::Local);
  object.SetLocalPosition(creator.localPosition);
  object.SetLocalEuler(creator.localRotation);
  object.SetLocalScale(creator.localScale);
  object.SetActive(creator.isActive);
}

// To the groups of tracks that it was given by name.
void CutsceneRoot::Bind(const ActorCreator& creator, Node& object) {
  for (const std::string& name : *creator.trackGroupList) {
    const Node* group = cutsceneTemplate->FindDeep(name);
    if (auto* tracks = group ? group->Get<TrackGroup>() : nullptr) tracks->SetActor(&object);
  }
}

void CutsceneRoot::Play() {
  if (!actors) return Log::Error("the cutscene {} is played before InitCutsceneRoot", node.Name());
  for (const auto& [creator, object, clip] : *actors) {
    if (!creator) continue;
    // A missing asset costs only its own actor; the rest still plays.
    if (!object && !clip)
      Log::Warning("剧情动画中有未加载成功的资源 (Missing cutscene asset): {}", *creator->assetPath);
    if (clip) creator->node.GetOrAdd<AudioSource>().SetClip(clip);
    if (!object) continue;
    // Somebody already in the scene keeps their parent and place, but is bound to the tracks all
    // the same.
    if (!creator->isRelated) Place(*creator, *object);
    Bind(*creator, *object);
  }
  // Comes after the binding, so that the tracks have their actors when the cutscene starts.
  cutsceneTemplate->SetActive(true);
  if (auto* cutscene = cutsceneTemplate->GetBelow<Cutscene>()) cutscene->Play();
}

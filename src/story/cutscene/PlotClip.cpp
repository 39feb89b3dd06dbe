/*
 * Carries one showing of a cutscene from loading to release. A routine loads the stage, asks its
 * creators which assets the actors need, waits for those, puts the actors in and then plays.
 * Assets are kept by path for as long as the clip lives. A stage that can't be used ends in the
 * failure notice, while a missing actor is logged and left out.
 */
#include "story/cutscene/PlotClip.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "data/settings/GameSettingData.h"
#include "engine/animation/Animator.h"
#include "engine/looks/Light.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioListener.h"
#include "engine/templates/Template.h"
#include "framework/audio/AudioTool.h"
#include "queries/TablePlotBlo.h"
#include "render/lighting/ShadowManager.h"
#include "render/models/ModelRenderKit.h"
#include "render/water/PlanarReflection.h"
#include "scene/cutscenes/CutsceneRoot.h"
#include "story/cutscene/CutsceneData.h"
#include "story/cutscene/PlotClipCamera.h"
#include "story/cutscene/PlotClipLightManager.h"
#include "tables/Positions.h"

// The routine keeps a reference to the row across its waits, so the row has to outlive the
// loading.
void PlotClip::Play(const TablePlotClip& row, Notices given) {
  notices = std::move(given);
  Run(Show(row));
}

Routine PlotClip::Show(const TablePlotClip& row) {
  constexpr float smallTimeOffset = 0.5f;  // seconds before its end that it is over
  constexpr int settlingFrames = 3;
  co_await Load(row);
  if (!isLoaded) co_return notices.onFail();
  auto& lights = PlotClipLightManager::Instance();
  // Has to follow the loading, which registers the lights that this call may darken.
  lights.NotifyPlotBegin();
  Guarded("a cutscene's start", [this] { root->Play(); });
  // The cutscene already runs during these frames, and the begin notice waits for them.
  co_await Frames(settlingFrames);
  notices.onBegin();
  // A clip of 10 seconds is over at 9.5, or earlier if something stops it. The light is synced
  // every frame because the cutscene's light can change or move.
  while (cutscene->Playback() != Cutscene::State::Stopped &&
         cutscene->Time() + smallTimeOffset < cutscene->Duration()) {
    lights.SyncLight();
    co_await NextFrame();
  }
  cutscene->SetSpeed(0);  // its last picture stays until it is covered
  notices.onEnd();
}

// Loads in two rounds, since the creators that name the actors' assets are found on the stage
// itself. If the stage fails, isLoaded stays false, which is how Show learns of it.
Routine PlotClip::Load(const TablePlotClip& row) {
  Hold(AssetPrefixes::plotCutscenePrefix + std::string(row.PoltResName));
  co_await Until([this] { return HoldsAll(); });
  if (!Stage(row)) co_return;
  for (ActorCreator* creator : root->InitCutsceneRoot()) Cast(*creator, row.PlotName);
  co_await Until([this] { return HoldsAll(); });
  for (Actor& actor : actors) Appear(actor);
  // Cameras and lights are searched for after the actors have appeared, because their prefabs can
  // bring some along.
  SetUpCameras();
  SetUpLights();
  isLoaded = true;
}

void PlotClip::Hold(const std::string& path) {
  // Actors that share an asset share one reference, and an actor without a controller passes an
  // empty path.
  if (!path.empty()) assets.try_emplace(path, path);
}

bool PlotClip::HoldsAll() const {
  const auto& manager = AssetManager::Instance();
  return std::ranges::all_of(assets | std::views::keys, [&](const std::string& path) {
    // An asset that won't be loaded counts as settled, or the wait would last forever. Its absence
    // shows later, when GetAsset gives nothing.
    return manager.IsAssetLoaded(path) || !manager.WillLoadAsset(path);
  });
}

bool PlotClip::Stage(const TablePlotClip& row) {
  const std::string path = AssetPrefixes::plotCutscenePrefix + std::string(row.PoltResName);
  const auto original = AssetManager::Instance().GetAsset<Template>(path);
  if (!original) {
    Log::Error("加载剧情场景失败，路径为：{}", path);
    return false;
  }
  // The copy hangs below this node, where the searches for cameras and lights find it and from
  // where it goes with the node.
  Node& stage = Copy(*original, &node);
  stage.SetLocalPosition(CommonMethod::GetPosition(row.Position));
  stage.SetLocalEuler({0, static_cast<float>(row.Euler), 0});
  stage.SetLocalScale(Vec3::one);
  root = stage.Get<CutsceneRoot>();
  cutscene = stage.GetBelow<Cutscene>(true);
  if (!root || !cutscene) Log::Error("加载的剧情场景预制体不合法，根节点无CutsceneRoot组件");
  return root && cutscene;
}

// Chooses and holds what an actor needs but creates nothing yet, as the assets may still be
// loading. An actor that isn't added to the list here is left out, and the others go on.
void PlotClip::Cast(ActorCreator& creator, std::string_view plotName) {
  const std::string& name = *creator.assetName;
  if (*creator.actorType == ActorType::AudioClip) {
    const auto* barred = TablePlotBlo::GetCopyrightFilesFilter("plot/" + name, CopyrightFilterFileType::PlotAudio);
    if (!AudioTool::Instance().IsAudioEffectOpen() || (barred && barred->copyrightProblem == 1)) return;
    Hold(AssetPrefixes::plotAudioPrefix + name);
    actors.push_back({.creator = creator, .source = {AssetPrefixes::plotAudioPrefix + name}});
    return;
  }
  if (*creator.actorType != ActorType::ActorPrefab) return;
  const auto* data = creator.node.Get<CutsceneData>();
  if (!data) return Log::Error("[PlotClip] 要创建的物体不含任何CustomData。assetName = '{}'，无法创建剧情资源。", name);
  const auto found = data->FindModel(name, plotName);
  if (!found) return Log::Error("[PlotClip] PostProcessPlotClipResources: 加载剧情资源失败: assetPath = {}", name);
  Hold(found->modelAssetPath);
  Hold(found->animControllerAssetPath);
  actors.push_back({.creator = creator, .source = *found});
}

void PlotClip::Appear(Actor& actor) {
  // The creator may have gone while the assets were loading.
  if (!actor.creator) return;
  if (*actor.creator->actorType == ActorType::AudioClip) {
    // For a sound, Cast has put the path of the clip where a model's would be.
    const auto clip = AssetManager::Instance().GetAsset<AudioClip>(actor.source.modelAssetPath);
    return root->RegistActorCreatorObject(actor.creator, clip);
  }
  const std::string& name = *actor.creator->assetName;
  actor.object = Embody(actor);
  if (!actor.object) {
    return Log::Error("[PlotClip] PostProcessPlotClipResources: 加载剧情资源失败: assetPath = {}", name);
  }
  const auto& data = *actor.creator->node.Get<CutsceneData>();
  Node& object = *actor.object;
  object.SetName(name);
  if (const auto layer = data.GetRuntimeLayer()) object.SetLayerBelow(*layer);
  // A lent body is left without the component, since giving it back would not remove it.
  if (data.enableReflection && !actor.giveBack) object.GetOrAdd<ReflectionObject>();
  if (data.enableShadow && PerformanceSettings().shadowType <= DynamicShadowType::Off) {
    constexpr float shadowScale = 0.5f;
    if (Node* shadow = ShadowManager::Instance().LoadSimpleShadow(object)) {
      shadow->SetLocalScale(Vec3::one * shadowScale);
    }
  }
  root->RegistActorCreatorObject(actor.creator, &object);
}

// Gives the scene's own body if one is lent, otherwise a fresh copy of the model, or null if that
// is missing.
Node* PlotClip::Embody(Actor& actor) {
  if (Node* lent = actor.source.sceneObj) {
    // The state has to be noted here, before Appear changes the name and layer. The handles let
    // the return be dropped if the body or its old parent is gone by then.
    actor.giveBack = [lent = Handle(lent), home = Handle(lent->Parent()), name = lent->Name(), layer = lent->Layer(),
                      isActive = lent->Active(), position = lent->LocalPosition(), rotation = lent->LocalRotation(),
                      scale = lent->LocalScale()] {
      if (!lent || !home) return;
      // The parent comes first, as the values set below are relative to it.
      lent->SetParent(home, Keep::Local);
      lent->SetName(name);
      lent->SetLayerBelow(layer);
      lent->SetLocalPosition(position);
      lent->SetLocalRotation(rotation);
      lent->SetLocalScale(scale);
      lent->SetActive(isActive);
    };
    return lent;
  }
  const auto& manager = AssetManager::Instance();
  const auto original = manager.GetAsset<Template>(actor.source.modelAssetPath);
  if (!original) return nullptr;
  Node& body = Copy(*original, &node);
  const std::string& states = actor.source.animControllerAssetPath;
  // Without a controller of the cutscene's own the model keeps the one it has.
  if (auto* animator = states.empty() ? nullptr : body.GetBelow<Animator>(true)) {
    if (const auto controller = manager.GetAsset<Controller>(states)) animator->SetController(controller);
  }
  if (auto* kit = body.Get<ModelRenderKit>()) kit->Initialize();
  return &body;
}

void PlotClip::SetUpCameras() {
  constexpr int pages = 1 << layers::UI | 1 << layers::UISceneActor;
  for (Camera* camera : node.GetAllBelow<Camera>(true)) {
    camera->node.GetOrAdd<PlotClipCamera>();
    camera->node.SetTag("MainCamera");
    // Everything but the two UI layers is drawn.
    camera->SetMask(~pages);
    // Keeps the cutscene from being heard from its own cameras.
    if (auto* ear = camera->node.Get<AudioListener>()) ear->SetEnabled(false);
    cameras.emplace_back(*camera);
  }
  if (GameSettingData::IsDynamicShadowOpen()) ShadowManager::Instance().EnableRenderCamera();
}

void PlotClip::SetUpLights() {
  for (Light* light : node.GetAllBelow<Light>(true)) {
    // Lights of other kinds keep their masks and shine as the prefab has them.
    if (light->GetKind() == Light::Kind::Sun) PlotClipLightManager::Instance().RegisterLight(*light);
  }
}

Camera* PlotClip::GetFirstActivePlotCamera() const {
  // Of several active cameras the first one found in SetUpCameras wins, and those destroyed since
  // are passed over.
  const auto seen = std::ranges::find_if(cameras, [](const auto& camera) { return camera && camera->IsActive(); });
  return seen == cameras.end() ? nullptr : seen->Get();
}

// Also from within its own notices, so the node stays to the frame's end.
void PlotClip::Release() {
  // Emptied first, so that nothing below can still report to the owner.
  notices = {};
  StopAll();
  PlotClipLightManager::Instance().NotifyPlotEnd();
  if (cutscene) cutscene->Stop();
  // Lent bodies go home before the node is destroyed, as anything still below it would go too.
  // Copies merely undo the kit that Embody initialized.
  for (Actor& actor : actors) {
    auto* kit = actor.object && !actor.giveBack ? actor.object->Get<ModelRenderKit>() : nullptr;
    if (kit) kit->UnInitialize();
    if (actor.giveBack) actor.giveBack();
  }
  actors.clear();
  // Hides the clip at once, as the node itself lasts until the end of the frame.
  node.SetActive(false);
  Destroy(&node);
}

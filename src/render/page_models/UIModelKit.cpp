/*
 * Takes a page's model through its states, a step each frame. SetModel gives back the old model
 * and notes the names of the new one; OnFrame then waits out the delay, requests model and
 * controller, and has CreateModel spawn, set up and fit the model and call afterLoad. UnloadModel
 * undoes all this and also serves SetModel, ClearModel and OnDestroy.
 */
#include "render/page_models/UIModelKit.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "base/Clock.h"
#include "base/EnumText.h"
#include "data/heroes/HeroData.h"
#include "engine/animation/Animator.h"
#include "engine/input/PointerEvent.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"
#include "framework/audio/AudioTool.h"
#include "render/models/ModelRenderKit.h"

// The header declares this instantiation extern, so one source file has to provide it.
template ClassInfo& ClassInfo::Of<UIModelKit>();
static Class<UIModelKit> uiModelKitEntry{"UIModelKit",
                                         {{"OnClick", static_cast<void (UIModelKit::*)()>(&UIModelKit::OnClick)},
                                          {"DragModelFunc", &UIModelKit::DragModelFunc}}};

namespace {
int LayerNamed(std::string_view name) {
  if (name == "SceneActor") return layers::SceneActor;  // a second name of a layer, which the enumeration cannot tell
  // A name that fits no layer falls back to UI.
  return text::FindEnum<layers::Layer>(name).value_or(layers::UI);
}
}

void UIModelKit::Blank(Node& node) {
  node.GetOrAdd<Rect>().SetSize({240, 300});
  MakeNode("modelTrans", &node);
  node.Add<HeroSoundEffect>();

  Node& speech = MakeNode("bubble", &node);
  speech.SetActive(false);
  UIFormationChatBubble::Blank(speech);
  speech.rect->SetAnchors({0.72f, 0.76f}, {0.72f, 0.76f});
  speech.rect->SetPivot({0, 0});
  speech.Add<LayoutElement>().SetIgnored(true);
  speech.Add<UIFormationChatBubble>();
}

void UIModelKit::OnCreate() {
  // AutoRead does nothing without its kit, so this link has to be there before the first model is
  // made.
  readModelTable.Change().modelKit = this;
  if (!node.rect) return;
  modelTrans->GetOrAdd<LayoutElement>().SetIgnored(true);
  if (dragTrigger) return;
  // A node that draws nothing needs a graphic to be hit by the pointer; a clear image serves
  // without being seen.
  if (!node.rect->graphic) node.Add<Image>().SetColor(Color::clear);
  dragTrigger = node.rect->graphic;
}

void UIModelKit::SetModel(std::string_view res, std::string_view aniType, std::string_view layer) {
  UnloadModel();
  sceneLayerName = layer;
  delayLoadUrl = res;
  modelAniType = aniType;
  // UnloadModel has just emptied both names, so with an empty res they stay empty and OnFrame
  // loads nothing. A res of "abc" with "_anim" gives "Models/abc/abc_model" and
  // "Models/abc/abc_anim".
  if (!delayLoadUrl.empty()) {
    modelResName = fmt::format("Models/{0}/{0}_model", delayLoadUrl);
    modelAniResName = fmt::format("Models/{0}/{0}{1}", delayLoadUrl, modelAniType);
  }
  // Drops actions that still wait for the earlier model, so PlayAction has to be called after
  // SetModel, not before.
  StopAll();
}

void UIModelKit::SetHeroData(std::shared_ptr<HeroData> hero, int fashion) {
  heroData = std::move(hero);
  fashionId = fashion;
  PlaySound(heroData ? heroData->heroId : 0);
}

void UIModelKit::OnFrame() {
  if (!IsLoadOver() && !modelResName.empty()) StepLoading();
  if (particleCtrl) particleCtrl->Tick(TheClock().delta);
  StepAction();

  // A model that answers to nothing lets the pointer through, to the card or list that it stands in.
  const bool answers = isDragable || OnClickEvt || (soundEffect && soundEffect->HasLines());
  // Only a graphic on the kit's own node is switched; a trigger elsewhere keeps the setting it
  // has.
  if (dragTrigger && &dragTrigger->node == &node) dragTrigger->SetTakesPointer(answers);
}

void UIModelKit::StepLoading() {
  using enum LoadState;
  loadTime += TheClock().delta;
  if (modelLoadState == NONE) {
    // Each SetModel sets loadTime back to 0, so a cell that changes its model more often than
    // every 0.2 seconds requests nothing.
    if (loadTime < LOAD_DELAY_TIME) return;
    const bool isAccepted = modelAsset.Request(modelResName) && controllerAsset.Request(modelAniResName);
    // The model's request may have been accepted before the controller's was refused, so it is
    // given up too.
    if (!isAccepted) modelAsset.Release();
    modelLoadState = animationLoadState = isAccepted ? LOADING : ERROR;
    return;
  }
  // Tested before the states are updated, so the model is made a frame after both assets are seen
  // to be loaded.
  if (modelLoadState == COMPLETE && animationLoadState == COMPLETE) return CreateModel();
  if (modelAsset.IsLoaded()) modelLoadState = COMPLETE;
  if (controllerAsset.IsLoaded()) animationLoadState = COMPLETE;
}

void UIModelKit::CreateModel() {
  Destroy(model);
  model = modelAsset.Spawn();
  if (model) SetUpModel();

  // An angle set by the page wins over the framing's own turn. Without one, a best turn of 20 and
  // a defaultAngleY of 180 make 200.
  const float turn = framing && angle == Vec3{} ? framing->BestTurn() : 0;
  modelTrans->SetLocalEuler({defaultAngleX, defaultAngleY + turn, 0});
  FitIntoRectangle();
  if (modelLight) {
    modelLight->SetActive(true);
    modelLight->SetEuler({42, -28, -47});
  }
  // Reached even if Spawn gave no model, so afterLoad should check GetModel before using it.
  modelLoadState = animationLoadState = LoadState::CREATED;
  const auto tell = afterLoad;  // a copy, since it may replace itself
  tell();
}

void UIModelKit::SetUpModel() {
  model->SetActive(false);
  // Fills in modelScale, which the size below is multiplied by, so it has to run first.
  readModelTable.Change().AutoRead();
  const bool fits = fitsRectangle && node.rect;
  const float size = scale * readModelTable->modelScale;
  model->SetParent(modelTrans, Keep::Local);
  // A scale of zero or less would leave nothing to measure, so a model that is to be fitted takes
  // 1 instead.
  model->SetLocalScale(Vec3::one * (fits && size <= 0 ? 1 : size));
  model->SetLocalEuler(angle);
  model->SetLocalPosition(fits ? Vec3{0, offset->y, 0} : *offset);  // beside the axis it would circle, not turn
  // Read before the next line overwrites it; GiveModelBack restores it.
  ownLayer = model->Layer();
  model->SetLayerBelow(LayerNamed(sceneLayerName));

  auto* animator = model->GetBelow<Animator>(true);
  if (animator) {
    // The blend shapes are reset between the two controllers, while no animation drives them.
    animator->SetController(nullptr);
    for (auto* skin : model->GetAllBelow<SkinnedRenderer>(true)) ModelRenderKit::ResetBlendShape(*skin);
    animator->SetController(AssetManager::Instance().GetAsset<Controller>(modelAniResName));
  }
  ModelRenderKit::Of(*model, 0).Initialize();
  model->SetActive(true);
  if (auto* animation = ModelAnimation()) animation->Play(*modelAniName);
  if (!fits) return;
  if (animator) animator->Advance(0);  // it is measured in its idle pose
  // The order counts: Play chooses the idle animation, Advance applies it, and only then is the
  // model measured.
  framing.emplace(*model);
}

void UIModelKit::FitIntoRectangle() {
  // The rectangle may change before there is a model; framing is then empty and nothing is placed.
  if (framing) framing->Place(*modelTrans, node.rect->Area());
}

void UIModelKit::ClearModel() {
  // The angle is kept, unlike offset and scale.
  offset = Vec3{};
  scale = 1.f;
  UnloadModel();
}

void UIModelKit::UnloadModel() {
  if (model) GiveModelBack();
  framing.reset();
  modelAsset.Release();
  controllerAsset.Release();
  // If audio has already gone, the sound is merely forgotten and AudioTool is left alone.
  if (!mActionSound.empty() && audio) {
    AudioTool::Instance().StopEffectMusic();
    AudioTool::Instance().UnloadAudio(mActionSound);
  }
  mActionSound.clear();
  // With no name OnFrame starts no new load, while delayLoadUrl stays, so ModelRes still tells
  // what was last set.
  modelResName.clear();
  modelAniResName.clear();
  loadTime = 0;
  modelLoadState = animationLoadState = LoadState::NONE;
  ResetAction();
}

// As it came: the pool hands it to scenes and battles too.
void UIModelKit::GiveModelBack() {
  // Gray and tint are undone first, as both need the render kit that UnInitialize ends below.
  if (isGray) SetModelGrayMode(false);
  if (isTinted) SetModelTintColor(Color::white);
  UnPauseAnimation();
  if (auto* animator = model->GetBelow<Animator>(true)) animator->SetController(nullptr);
  if (auto* kit = RenderKit()) kit->UnInitialize();
  model->SetLayerBelow(ownLayer);
  model->SetLocalScale(Vec3::one);
  GameObjectPoolManager::Instance().Unspawn(std::exchange(model, nullptr));
}

void UIModelKit::OnDisable() {
  if (particleCtrl) particleCtrl->Clear();
  particleCtrl.reset();
}

ModelRenderKit* UIModelKit::RenderKit() const { return model ? model->Get<ModelRenderKit>() : nullptr; }

void UIModelKit::SetModelAnimatorActive(bool active) {
  if (auto* animator = model ? model->GetBelow<Animator>(true) : nullptr) animator->SetEnabled(active);
}

void UIModelKit::SetModelTintColor(const Color& color) {
  auto* kit = RenderKit();
  if (!kit) return;
  kit->ChangeRenderMaterialTintColor(color);
  // White counts as no tint, so GiveModelBack then has nothing to undo.
  isTinted = color != Color::white;
}

void UIModelKit::SetModelGrayMode(bool enable) {
  auto* kit = RenderKit();
  if (!kit) return;
  if (enable) {
    kit->ChangeRenderMaterialToGray();
  } else {
    kit->RevertRenderMaterialFromGray();
  }
  isGray = enable;
}

void UIModelKit::OnClick(PointerEvent& event) {
  // Letting go after a drag is not a click.
  if (!event.dragging) OnClick();
}

void UIModelKit::OnBeginDrag(PointerEvent& event) {
  lastScreenPoint = event.position;
  lastAxisValue = modelTrans->LocalEuler();
}

void UIModelKit::OnDrag(PointerEvent& event) {
  if (!isDragable) return;
  // Counted from where the drag began, not from the last event, so errors do not add up. At a
  // dragScale of 1, moving 30 pixels to the right takes the turntable from 180 to 150 degrees.
  modelTrans->SetLocalEuler(lastAxisValue - Vec3::up * (event.position.x - lastScreenPoint.x) * dragScale);
}

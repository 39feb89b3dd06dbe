#pragma once
#include "engine/widgets/Graphic.h"
#include "render/effects/ParticleCtrl.h"
#include "render/models/SailorAnimation.h"
#include "render/page_models/HeldAsset.h"
#include "render/page_models/HeroSoundEffect.h"
#include "render/page_models/ModelFraming.h"
#include "render/page_models/ReadModelTable.h"
#include "render/page_models/UIFormationChatBubble.h"

class HeroData;
class Light;
class MaterialTonemaper;
class ModelRenderKit;
struct TableHeroSceneAction;

// Shows a hero, monster or ship on a page. It fills the widget's rectangle, idles, and turns under the finger:
//   Ui<UIModelKit> hero{this, "hero"};
//   hero->SetModel(row.ModelRes, "_anim", "UI");  hero->PlayAction("show");
// Loading begins a moment later, so a list that is scrolled through loads only the model that it stops at.
class UIModelKit : public Component {
 public:
  enum class LoadState { NONE, LOADING, COMPLETE, ERROR, CREATED };
  static constexpr float LOAD_DELAY_TIME = 0.2f;

  void SetModel(std::string_view res, std::string_view aniType = "_anim", std::string_view layer = "UI");
  void SetMain(std::string_view res) { SetModel(res); }
  void ClearModel();  // and forgets offset and scale
  void UnloadModel();

  bool LoadComplete() const { return modelLoadState == LoadState::CREATED; }
  bool LoadErrored() const { return modelLoadState == LoadState::ERROR; }
  const std::string& ModelRes() const { return delayLoadUrl; }
  const std::string& ModelAniType() const { return modelAniType; }
  Node* GetModel() const { return model; }
  SailorAnimation* ModelAnimation() const { return model ? model->Get<SailorAnimation>() : nullptr; }

  // These three count when the next model is made. While it `fitsRectangle`, only the angle can be seen.
  void SetOffset(const Vec3& value) { offset = value; }
  void SetModelScale(float value) { scale = value; }
  void SetModelAngle(const Vec3& value) { angle = value; }
  void SetDragable(bool dragable) { isDragable = dragable; }
  void SetLoadTimeout(float timeout) { loadModelTimeout = timeout; }
  void SetHeroData(std::shared_ptr<HeroData> hero, int fashion);

  // These do nothing while there is no model.
  void PlayAnimation(std::string_view aniName, bool crossFade = true, AnimationLayer animLayer = AnimationLayer::Body);
  float GetAnimationTime(std::string_view aniName) const;
  void PauseAnimation() { SetModelAnimatorActive(false); }
  void UnPauseAnimation() { SetModelAnimatorActive(true); }
  void SetModelAnimatorActive(bool active);
  void SetModelTintColor(const Color& color);
  void SetModelGrayMode(bool enable);

  // An action waits for the model, plays once and leads back to the idle state. A row adds a sound and a bubble; with
  // `useCD` it does not cut off an action of the same model.
  void PlayAction(std::string_view animName);
  void PlayAction(const TableHeroSceneAction& action, bool useCD);
  void PlayActionImmediately(const TableHeroSceneAction& action);
  bool CanPlayNextAction() const { return _endTime == 0; }
  bool CanPlayNextAction(int modelId) const { return CanPlayNextAction() || modelId != _lastModelId; }
  void PlaySound(int heroId);  // whose voice answers a tap
  void PlaySound(const TableHeroSceneAction& action);
  void PlayBubble(const TableHeroSceneAction& action);
  void PlayBubble(std::string_view text, float duration, Vec2 at);
  void HideBubble();

  template <class T = NormalParticleCell>
  T* PlayParticle(int particleId, Vec3 at = {}, Vec3 euler = {}, int layer = layers::UI, std::string_view args = {}) {
    if (!particleCtrl) particleCtrl.emplace(node);
    return particleCtrl->PlayParticle<T>(particleId, {}, at, euler, layer, args);
  }

  void OnClick() { OnClickEvt(*this); }
  void DragModelFunc() {}

  Handle<Node> model;
  Ui<Node> modelTrans{this, "modelTrans"};  // the turntable that the model stands on
  Maybe<Graphic> dragTrigger{this, "dragTrigger"};
  Maybe<Node> modelLight{this, "modelLight"};
  Maybe<HeroSoundEffect> soundEffect{this, ""};
  Maybe<UIFormationChatBubble> bubble{this, "bubble"};

  Setting<bool> fitsRectangle{this, "fitsRectangle", true};  // else the page places and scales the model itself
  Setting<Vec3> offset{this, "offset"}, angle{this, "angle"};
  Setting<float> scale{this, "scale", 1.f};
  Setting<float> defaultAngleX{this, "defaultAngleX"},
      defaultAngleY{this, "defaultAngleY", 180.f};  // facing the player
  Setting<bool> isDragable{this, "isDragable", true};
  Setting<float> dragScale{this, "dragScale", 1.f}, dragSpeed{this, "dragSpeed", 10.f};  // degrees a pixel; unused
  Setting<std::string> modelAniName{this, "modelAniName", "stand"};
  Setting<ReadModelTable> readModelTable{this, "readModelTable"};
  std::string sceneLayerName = "UI";

  Callback<void()> afterLoad;
  Callback<void(UIModelKit&)> OnClickEvt;

  // Kept for the page and for derived kits.
  Any userData;
  std::shared_ptr<HeroData> heroData;
  int fashionId = 0;
  float loadModelTimeout = 10;
  Handle<MaterialTonemaper> tonemaper;
  Setting<bool> usModelToneMapper{this, "usModelToneMapper"};

  static void Blank(Node& node);
  void OnCreate() override;
  void OnFrame() override;
  void OnDisable() override;
  void OnDestroy() override { UnloadModel(); }
  void OnRectChanged() override { FitIntoRectangle(); }
  void OnClick(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

 protected:
  LoadState modelLoadState = LoadState::NONE, animationLoadState = LoadState::NONE;

 private:
  void StepLoading();
  void CreateModel();
  void SetUpModel();
  void GiveModelBack();
  void FitIntoRectangle();
  ModelRenderKit* RenderKit() const;

  Routine PlayWhenCreated(std::string animName);
  Routine PlayWhenCreated(const TableHeroSceneAction* action);
  bool IsLoadOver() const { return LoadComplete() || LoadErrored(); }
  void StartAction(std::string_view animName);
  void StepAction();
  void ResetAction();

  std::string delayLoadUrl, modelAniType, modelResName, modelAniResName, mActionSound;
  HeldAsset modelAsset, controllerAsset;
  float loadTime = 0;
  std::optional<ModelFraming> framing;
  int ownLayer = 0;  // the model's, before it came here
  bool isTinted = false, isGray = false;

  float _endTime = 0, _timmer = 0;  // of the action that plays
  int _lastModelId = 0;
  Handle<Component> audio;  // which plays the action's sound, and as the client ends may go first
  Running DelayPlayActionIE, DelayPlayActionAIE;
  std::optional<ParticleCtrl> particleCtrl;
  Vec2 lastScreenPoint;
  Vec3 lastAxisValue;
};
extern template ClassInfo& ClassInfo::Of<UIModelKit>();

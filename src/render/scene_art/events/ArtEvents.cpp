/*
 * Carries out what the triggers of a scene ask for. The table ties the name of each event struct
 * to its reader, and the methods below turn a trigger's call into an action on a scene object, on
 * the light, effects or weather, or into a message through the event manager. They work from the
 * members of their struct and ignore the collider.
 */
#include "render/scene_art/events/ArtEvents.h"

#include "base/Parse.h"
#include "framework/events/EventManager.h"
#include "render/Events.h"
#include "render/lighting/SceneSHLight.h"
#include "render/post_effects/SceneCameraEffects.h"
#include "render/scene_art/events/ArtSceneWeatherManager.h"
#include "render/triggers/ArtEventKind.h"

static const ArtEventKind artEventKinds[] = {
    {"ArtChangeAnimatorStateEvent", &ArtEventKind::Read<ArtChangeAnimatorStateEvent>},
    {"ArtChangeCameraEffectEvent", &ArtEventKind::Read<ArtChangeCameraEffectEvent>},
    {"ArtChangeLightProbeEvent", &ArtEventKind::Read<ArtChangeLightProbeEvent>},
    {"ArtChangeShadowMode", &ArtEventKind::Read<ArtChangeShadowMode>},
    {"ArtChangeWeatherEvent", &ArtEventKind::Read<ArtChangeWeatherEvent>},
    {"ArtDestroyGameObjectEvent", &ArtEventKind::Read<ArtDestroyGameObjectEvent>},
    {"ArtCreateGameObjectEvent", &ArtEventKind::Read<ArtCreateGameObjectEvent>},
    {"ArtOpenPageEvent", &ArtEventKind::Read<ArtOpenPageEvent>},
    {"ArtShowGameObjectEvent", &ArtEventKind::Read<ArtShowGameObjectEvent>},
    {"ArtShowTipsEvent", &ArtEventKind::Read<ArtShowTipsEvent>},
    {"ArtTriggerIntNumber", &ArtEventKind::Read<ArtTriggerIntNumber>},
};

void ArtChangeAnimatorStateEvent::OnEvent(Collider*) {
  // The flag decides which of the two callbacks pulls a trigger, so one entry is not answered by
  // both.
  if (!TriggerWhenAnyPlayerEnterOrExist) Pull(TriggerNameDefault);
}

void ArtChangeAnimatorStateEvent::OnStayObjectCountRefresh(int curNum) {
  // With two inside it pulls the default trigger; when the number falls to 0 it pulls the other
  // one.
  if (TriggerWhenAnyPlayerEnterOrExist) Pull(curNum < 1 ? TriggerNameAllPlayerExist : TriggerNameDefault);
}

void ArtChangeAnimatorStateEvent::Pull(const std::string& trigger) const {
  if (ReferenceAnimator) ReferenceAnimator->SetTrigger(trigger);
}

void ArtChangeCameraEffectEvent::OnEvent(Collider*) {
  auto* effects = cameraEffect ? cameraEffect->Get<SceneCameraEffects>() : nullptr;
  if (!effects) return;
  // The position is noted before the early return, so it is up to date even when nothing changes.
  lastActivePos = effects->GetActivePos();
  if (lastActivePos == setPos) return;
  if (EventExcuteTiming == ExcuteTiming::OnEnter) {
    // Entering with 3 selects asset 3, while -1 only closes the effects and selects nothing.
    if (setPos != -1) return effects->SetActiveAsset(setPos);
    effects->bOpenCameraEffect = false;
  } else if (EventExcuteTiming == ExcuteTiming::OnExit && lastActivePos != -1) {
    effects->bOpenCameraEffect = true;
    effects->SetActiveAsset(lastActivePos);
  }
}

void ArtChangeLightProbeEvent::OnEvent(Collider*) {
  if (enableSHLight) {
    SceneSHLight::EnableSHLight(false);
  } else {
    SceneSHLight::DisableSHLight(false);
  }
}

// The light is switched off whatever the flag says, and before the push, so that the pushed state
// is the one without it.
void ArtChangeLightProbeEvent::OnDestroy(Collider*) {
  SceneSHLight::DisableSHLight(false);
  SceneSHLight::PushCurrentState();
}

void ArtChangeShadowMode::OnEvent(Collider*) {
  // Without the flag the renderer casts shadows in the normal way; neither case turns them off.
  if (renderer) renderer->SetCastsShadows(shadowOnly ? Renderer::Shadows::Only : Renderer::Shadows::On);
}

void ArtChangeWeatherEvent::OnEvent(Collider*) {
  if (auto* sky = ArtSceneWeatherManager::Instance()) sky->SwtichWeather(SwitchWeather, initParam, uninitParam);
}

void ArtCreateGameObjectEvent::OnEvent(Collider*) {
  // Every event adds one more copy, and no handle to it is kept here.
  if (CreateObjReference) Copy(*CreateObjReference).SetPosition(ObjPosition);
}

void ArtOpenPageEvent::OnEvent(Collider*) {
  EventManager::TriggerEvent(CommonEvent::On_SceneTriggerPageOpen, pageName, pageParams);
}

void ArtShowGameObjectEvent::OnEvent(Collider*) {
  if (ReferenceObject) ReferenceObject->SetActive(isShow);
}

void ArtShowTipsEvent::OnEvent(Collider*) {
  EventManager::TriggerEvent(CommonEvent::On_SceneTriggerShowTips, titleId, descId);
}

void ArtTriggerIntNumber::OnEvent(Collider*) {
  // The number becomes the event itself: a text of 1200 raises event 1200 with eventParams as its
  // argument. A text that does not parse as a 32-bit integer raises nothing.
  if (const auto number = text::Parse<int32_t>(eventNumber)) {
    EventManager::TriggerEvent(GameEvent<std::string>{*number}, eventParams);
  }
}

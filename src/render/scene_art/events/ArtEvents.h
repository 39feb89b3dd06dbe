/*
 * Declares the actions that a scene trigger can perform, as structs over one common base. Each
 * keeps its settings as members, names them again in its Fields list, and overrides OnEvent to act
 * on them. Two of them also act when they are destroyed, and one follows the number of objects
 * inside the trigger. Scene objects are referred to by handles, while a template or a weather is
 * held by a shared pointer that keeps it alive.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "engine/looks/Renderer.h"
#include "engine/templates/Template.h"
#include "render/scene_art/events/BaseArtSceneWeather.h"
#include "render/triggers/ArtEventBase.h"

// What the triggers of scenes can do. One that lacks what it refers to does nothing.

struct ArtChangeAnimatorStateEvent : ArtEventBase {
  void OnEvent(Collider*) override;
  void OnStayObjectCountRefresh(int curNum) override;
  // This happens with either setting of the flag, so the animator is told that the place is empty
  // even if nobody has left.
  void OnDestroy(Collider*) override { Pull(TriggerNameAllPlayerExist); }

  bool TriggerWhenAnyPlayerEnterOrExist = false;  // it follows whether anybody is inside
  Handle<Animator> ReferenceAnimator;
  // The first is pulled on an event or while somebody is inside, the second once the number is
  // below one.
  std::string TriggerNameDefault, TriggerNameAllPlayerExist;
  using Self = ArtChangeAnimatorStateEvent;
  using Fields = FieldList<&Self::TriggerWhenAnyPlayerEnterOrExist, &Self::ReferenceAnimator, &Self::TriggerNameDefault,
                           &Self::TriggerNameAllPlayerExist>;

 private:
  void Pull(const std::string& trigger) const;
};

// On entering it chooses an effect of the scene, or with -1 none; on leaving it lets the active one show again.
struct ArtChangeCameraEffectEvent : ArtEventBase {
  void OnEvent(Collider*) override;

  // In both, -1 stands for no effect. An event that finds the effects overwrites lastActivePos
  // before it reads it, so a value from the data does not last.
  int lastActivePos = -1, setPos = 0;
  Handle<Node> cameraEffect;
  using Self = ArtChangeCameraEffectEvent;
  using Fields = FieldList<&Self::lastActivePos, &Self::setPos, &Self::cameraEffect>;
};

// Switches the SH light by its flag, and leaves it off when the event is destroyed.
struct ArtChangeLightProbeEvent : ArtEventBase {
  void OnEvent(Collider*) override;
  void OnDestroy(Collider*) override;

  bool enableSHLight = false;
  using Fields = FieldList<&ArtChangeLightProbeEvent::enableSHLight>;
};

// Makes a renderer show nothing but its shadow, or lets it be drawn with its shadow again. Nothing
// is undone on destruction, so going back takes another event with the opposite flag.
struct ArtChangeShadowMode : ArtEventBase {
  void OnEvent(Collider*) override;

  bool shadowOnly = false;
  Handle<Renderer> renderer;
  using Fields = FieldList<&ArtChangeShadowMode::shadowOnly, &ArtChangeShadowMode::renderer>;
};

// Hands a weather and its two texts to the weather manager, and does nothing where there is no
// manager.
struct ArtChangeWeatherEvent : ArtEventBase {
  void OnEvent(Collider*) override;

  std::shared_ptr<BaseArtSceneWeather> SwitchWeather;  // none clears the sky
  std::string initParam, uninitParam;
  using Self = ArtChangeWeatherEvent;
  using Fields = FieldList<&Self::SwitchWeather, &Self::initParam, &Self::uninitParam>;
};

struct ArtDestroyGameObjectEvent : ArtEventBase {
  void OnEvent(Collider*) override { Destroy(DestroyReference.Get()); }

  Handle<Node> DestroyReference;
  using Fields = FieldList<&ArtDestroyGameObjectEvent::DestroyReference>;
};

// Puts a copy of a template at a fixed position, whoever set off the trigger.
struct ArtCreateGameObjectEvent : ArtEventBase {
  void OnEvent(Collider*) override;

  std::shared_ptr<Template> CreateObjReference;
  Vec3 ObjPosition;
  using Fields = FieldList<&ArtCreateGameObjectEvent::CreateObjReference, &ArtCreateGameObjectEvent::ObjPosition>;
};

// Asks for a page by name through the event manager. The parameters travel as a single text that
// is not interpreted here.
struct ArtOpenPageEvent : ArtEventBase {
  void OnEvent(Collider*) override;

  std::string pageName, pageParams;
  using Fields = FieldList<&ArtOpenPageEvent::pageName, &ArtOpenPageEvent::pageParams>;
};

// Sets a fixed state rather than toggling it, so a repeated event changes nothing, and hiding and
// showing take an event each.
struct ArtShowGameObjectEvent : ArtEventBase {
  void OnEvent(Collider*) override;

  Handle<Node> ReferenceObject;
  bool isShow = true;
  using Fields = FieldList<&ArtShowGameObjectEvent::ReferenceObject, &ArtShowGameObjectEvent::isShow>;
};

// Passes on two ids; turning them into text is left to whoever listens.
struct ArtShowTipsEvent : ArtEventBase {
  void OnEvent(Collider*) override;

  std::string titleId, descId;
  using Fields = FieldList<&ArtShowTipsEvent::titleId, &ArtShowTipsEvent::descId>;
};

// Raises any event of the game that takes one text.
struct ArtTriggerIntNumber : ArtEventBase {
  void OnEvent(Collider*) override;

  // The number stays text until the event comes, and is parsed anew each time.
  std::string eventNumber, eventParams;
  using Fields = FieldList<&ArtTriggerIntNumber::eventNumber, &ArtTriggerIntNumber::eventParams>;
};

/*
 * Puts one set of steering callbacks at a time on the stick's listener lists, and turns a tap into
 * news of the object under it. The listeners live in the lasting scope, so ending that scope takes
 * them all off. A tap goes from the click list through a ray cast to NotifyClickObj, which tells
 * of players at once, merely walks to objects of type Trans, and walks up to others before their
 * click counts.
 */
#include "scene/JoyStickManager.h"

#include "common/Events.h"
#include "engine/space/Cast.h"
#include "framework/events/EventManager.h"
#include "framework/input/Joystick.h"
#include "render/cameras/CameraTools.h"
#include "scene/Events.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/GameSceneStaticObjManager.h"
#include "scene/objects/ActorRoot.h"
#include "scene/objects/GameInteractiveObjManager.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Npc.h"
#include "scene/objects/Player.h"
#include "scene/objects/Resource.h"
#include "scene/WalkUpTo.h"
#include "ui/pages/PageManager.h"
#include "ui/pages/PageSettings.h"

namespace {
// The cast decides: for an object of another class it gives null, no event goes out, and the false
// result lets the caller try the next class.
template <class Obj, GameEvent<Obj*> Event>
bool TellOfClick(GameObj& object) {
  auto* clicked = dynamic_cast<Obj*>(&object);
  if (clicked) EventManager::TriggerEvent(Event, clicked);
  return clicked;
}

bool OpenIfChest(GameObj& object) {
  auto* chest = dynamic_cast<InteractiveObj*>(&object);
  if (chest) chest->Open();
  return chest;
}

// Each answers whether the object is of its class.
constexpr bool (*clicksOnArrival[])(GameObj&) = {
    TellOfClick<Npc, CommonEvent::On_ClickNpc>,
    TellOfClick<Monster, CommonEvent::On_ClickMonster>,
    TellOfClick<Resource, CommonEvent::On_ClickResource>,
    TellOfClick<CopyBox, CommonEvent::On_ClickBox>,
    TellOfClick<SceneStaticObj, CommonEvent::On_ClickSceneStaticObj>,
    OpenIfChest,
};

// The scope keeps a copy of the callback, so that Remove is given the same one as Add. The list is
// held by reference and must outlive the scope.
template <class... A, class Listener>
void ListenWithin(Scope& scope, Callbacks<A...>& list, Listener listener) {
  const Callback<void(A...)> callback = std::move(listener);
  list.Add(callback);
  scope.Add([&list, callback] { list.Remove(callback); });
}
}

// What is made first goes last: the lists must still be there when this takes its listeners off them.
JoyStickManager::JoyStickManager() { Joystick::OnJoystickMove(); }

void JoyStickManager::RegisterJoyStick(Action start, Move move, Action stop) {
  Connect(std::move(start), std::move(move), std::move(stop));
  ListenWithin(Lasting(), Joystick::CheckClickObj(), Action(this, &JoyStickManager::CheckClickObj));
}

void JoyStickManager::RegisterSTJoyStick(Action start, Move move, Action stop, Action OnClickObj) {
  Connect(std::move(start), std::move(move), std::move(stop));
  ListenWithin(Lasting(), Joystick::CheckClickSTObj(), std::move(OnClickObj));
}

void JoyStickManager::Connect(Action start, Move move, Action stop) {
  // Must come before any listener is added: it drops those of the former registration, and would
  // drop new ones too. That is why both Register methods add their click listener after this call.
  Lasting().End();
  // A tap steers nobody: who taps once too often at the end of a talk stays on their way.
  ListenWithin(Lasting(), Joystick::OnJoystickMoveStart(), [this](Joystick&) { isSteering = false; });
  ListenWithin(Lasting(), Joystick::OnJoystickMove(), [this, start, move](Joystick&, Vec2 way) {
    // Only the first move since the touch began finds false here and calls `start`; later ones
    // just pass on the direction.
    if (!std::exchange(isSteering, true)) start();
    move(way);
  });
  ListenWithin(Lasting(), Joystick::OnJoystickMoveEnd(), [stop](Joystick&) { stop(); });
  ShowModule();
}

void JoyStickManager::ShowModule() {
  auto& pages = PageManager::Instance();
  // The pages receive a pointer to a member of this manager, so it is handed over only while no
  // module can be found.
  if (!JoystickModule::Find()) {
    module.Initialize();
    pages.SetUIModule(JoystickModule::Name, &module);
  }
  module.Show();
  module.ResetJoystick();
  const Page* page = pages.CurrentPage();
  // With no current page the stick stays visible.
  if (page && !std::ranges::count(PageSettingsOf(page->Name()).showModules, JoystickModule::Name)) module.Hide();
}

void JoyStickManager::CheckClickObj() {
  const Joystick* joystick = takesClicks ? module.JoystickComp() : nullptr;
  GameObj* object = joystick ? ObjectAt(joystick->LastPointerEventPosition()) : nullptr;
  if (!object) return;
  // The player has something else in mind.
  EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, false, false);
  NotifyClickObj(*object);
}

GameObj* JoyStickManager::ObjectAt(Vec2 screenPoint) {
  constexpr float reach = 500;
  const Camera* camera = CameraTools::Instance().GetCurrentCamera();
  if (!camera) return nullptr;
  // Hits without an actor or owner, and those on the host player, are passed over, so an object
  // behind the player can still be found.
  for (const RayHit& hit : CastAll(camera->ScreenToRay(screenPoint), reach)) {
    const auto* actor = hit.node->Get<ActorRoot>();
    if (actor && actor->belongObj && !actor->belongObj->IsHostPlayer()) return actor->belongObj;
  }
  return nullptr;
}

void JoyStickManager::NotifyClickObj(GameObj& object) {
  if (TellOfClick<Player, CommonEvent::On_ClickPlayer>(object)) return;  // one looks at another from afar
  if (object.ObjType == SceneObjectType::Trans) return WalkTo(object, {});
  // Runs on arrival and stops at the first entry that accepts the object's class.
  WalkUpTo(object, [](GameObj& reached) {
    for (const auto click : clicksOnArrival) {
      if (click(reached)) return;
    }
  });
}

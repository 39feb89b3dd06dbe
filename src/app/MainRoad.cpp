#include "app/MainRoad.h"

#include "base/Clock.h"
#include "battle/flow/BattleViewCtrl.h"
#include "data/player/PlayerRoleData.h"
#include "engine/cameras/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/Presses.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskEvent.h"
#include "framework/events/EventManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneManager.h"
#include "story/dialogs/DialogManager.h"
#include "ui/pages/PageManager.h"

namespace {
constexpr const char *talked = "a talk", *battle = "a battle", *battleOver = "the battle is over", *reward = "a reward";
constexpr int harbourMaster = 100101;

// What a person would press first, by the ends of paths.
constexpr const char* onTheWay[] = {"/Btns/BtnOK",         "/Btns/confirm", "/maskButton", "/gotoButton",
                                    "/Choice[Task]",       "-1001001-3/",   "/next",       "/skipButton",
                                    "/contentPanelButton", "/.bar/close",   "/closeBtn"};
constexpr const char* raisingAHero[] = {"/skipButton",    "/Btns/BtnOK",       "/.window/.bar/close",
                                        "/LevelUpButton", "/tabButtonCells/1", "/bar/Team"};
constexpr const char* onceForTheHero[] = {"/soltArrays/.4/4", "/AutoAddSwitcher"};  // the last one, and any books

int LevelsOfAll() {
  int levels = 0;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) levels += hero->level;
  return levels;
}

// Where on the screen the harbour master stands, if only the ground's joystick lies there.
std::optional<Vec2> PointOfHarbourMaster() {
  const Npc* master = GameNpcManager::Instance().FindNpcByNpcId(harbourMaster);
  const Camera* camera = MainCamera();
  if (!master || !camera) return std::nullopt;
  const Vec2 point = camera->WorldToScreen(master->RealPosition() + Vec3{0, 1, 0}).XY();
  const auto hits = HitAll(point);
  const bool isOnGround = hits.size() == 1 && hits[0].node->Name().starts_with("Joystick");
  return isOnGround ? std::optional(point) : std::nullopt;
}
}

MainRoad::MainRoad(std::string picture) : milestones(std::move(picture)) {
  EventManager::AddEventListener(CommonEvent::ON_TASK_REWARD_GET, this, &MainRoad::NoteReward);
}

void MainRoad::NoteReward(const TaskEventArgs_TASK_REWARD_GET& /*args*/) {
  if (milestones.Note(reward)) levelsBefore = LevelsOfAll();
}

// What the presses have led to.
void MainRoad::Notice() {
  const std::string& place = SceneManager::CurrentSceneName();
  if (!place.empty()) milestones.Note("in " + place);
  if (DialogManager::Exists() && DialogManager::Instance().CurrentModalDialog()) milestones.Note(talked);
  if (CurrentBattle()) {
    milestones.Note(battle);
  } else if (milestones.Has(battle)) {
    isAutomatic = false;
    milestones.Note(battleOver);
  }
  if (levelsBefore > 0 && LevelsOfAll() > levelsBefore) milestones.Note(end);
}

void MainRoad::Step() {
  milestones.Step();
  Notice();
  const double now = TheClock().Real();
  if (now < nextPress) return;
  nextPress = now + 0.5;
  const auto shown = PressablesShown();
  const auto press = [&](std::string_view wish) {
    const auto found =
        std::ranges::find_if(shown, [&](const Pressable& each) { return each.node->Path().contains(wish); });
    if (found == shown.end()) return false;
    Log::Info("presses {}", found->node->Path());
    PressAt(found->point);
    return true;
  };
  if (CurrentBattle() && !isAutomatic) {
    press("/xButton");  // faster, if it is not so already
    isAutomatic = press("/autoButton");
  } else if (milestones.Has(reward)) {
    const bool isOnHisPage = PageManager::Instance().IsOpen("UIFormationPage");
    const auto pressOnce = [&](const char* wish) {
      return isOnHisPage && !pressed.contains(wish) && press(wish) && pressed.insert(wish).second;
    };
    if (!std::ranges::any_of(onceForTheHero, pressOnce)) std::ranges::any_of(raisingAHero, press);
  } else if (std::ranges::any_of(onTheWay, press)) {
    return;
  } else if (const auto master = PointOfHarbourMaster(); master && !milestones.Has(talked)) {
    PressAt(*master);
    nextPress = now + 4;
  } else if (press("/taskItem_1")) {
    nextPress = now + 4;  // it takes a while to get there
  }
}

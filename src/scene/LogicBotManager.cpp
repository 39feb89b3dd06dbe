/*
 * Plays in the field as a loop: excuteBot picks a target for the current kind of botting, a walk
 * leads there, and on arrival a battle or gather request goes to the server. ON_BOT_NEXT leads
 * back through continueBotting to excuteBot for the next round. Gathering starts at once, while
 * hunting first asks the server and starts on a favourable SCSceneBot answer. The rounds share
 * bottingType, isAutoPath and triggerObj, which OnFrame also reads to follow a monster that moves
 * away.
 */
#include "scene/LogicBotManager.h"

#include "base/Random.h"
#include "battle/BattleViewManager.h"
#include "data/player/StaticData.h"
#include "features/automatic_play/Events.h"
#include "features/team/TeamTools.h"
#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/Events.h"
#include "scene/navigation/PathUtil.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

namespace {

constexpr float bottingDistance = 26;

Vec3 BotPosition() { return GamePlayerManager::Instance().HostPlayerPos(); }
int BotSceneId() { return SceneManager::Instance().currentScene->SceneID; }
Vec3 IfWalkable(const Vec3& wanted, const Vec3& otherwise) {
  return PathUtil::Instance().InWalkableArea(TInt3(wanted)) ? wanted : otherwise;
}

// The list must not be empty, as size 0 would give an upper bound of -1. Both callers check that
// first.
template <class T>
const T& DrawButTheLast(const std::vector<T>& list) {
  return list[Random::Int(0, static_cast<int>(list.size()) - 1)];
}

// Equals all stay, so calls can be chained, each choosing among what the last one left. With
// levels 3, 5, 5 and the measure -Level, the least is -5 and both fives remain.
template <class T, class Measure>
void KeepLeast(std::vector<T>& list, Measure measure) {
  if (list.empty()) return;
  const auto least = measure(*std::ranges::min_element(list, {}, measure));
  std::erase_if(list, [&](const T& one) { return measure(one) != least; });
}

float DistanceToBot(const GameObj* object) { return object->GroundDistanceTo(BotPosition()); }

// Of the highest level that the player can gather, the nearest.
template <class Fits>
Resource* BestResourceAround(const Vec3& center, Fits fits) {
  // This is a list of its own, so erasing from it leaves the manager's objects alone.
  auto resources = GamePickManager::Instance().Objects();
  std::erase_if(resources, [&](const Resource* one) {
    // The distance must be below 26, and a skill equal to the level is enough: skill 4 keeps a
    // resource of level 4 and drops one of level 5.
    return one->TaskCollection || one->GatheredRemainder <= 0 || !fits(*one) ||
           one->GroundDistanceTo(center) >= bottingDistance || one->PlayerSkillLevel() < one->Level;
  });
  // Level goes first and distance only decides between equals. Swapped, a near resource of low
  // level would win over a better one farther off.
  KeepLeast(resources, [](const Resource* one) { return -one->Level; });
  KeepLeast(resources, DistanceToBot);
  return resources.empty() ? nullptr : resources.front();
}
}

void LogicBotManager::RegistHandler() {
  // Keeps a repeated call from doubling the listeners; it also resets the state of any botting
  // under way.
  UnregisterHandler();
  On(CommonEvent::JOYSTICKOPERATION, [] {
    if (bottingState()) breakDownBotting(TableTextBlo::GetModuleText("collecting_pause3"));
  });
  On(CommonEvent::ON_BOT_NEXT, [this] { continueBotting(); });
  On(CommonEvent::ON_BOT_STATE_CHANGE_SET, [this](int type) { onBottingChange(BottingType(type)); });
  On([this](const msg::SCSceneBot& answer) { OnSceneBot(answer.isBot); });
}

// Resets the fields directly rather than through onBottingChange, so neither the server nor the
// listeners hear of it. The chosen monster and its area are kept.
void LogicBotManager::UnregisterHandler() {
  Lasting().End();
  CancelCalls();
  bottingType = BottingType::none;
  isAutoPath = false;
  botTriggerPos = {};
  triggerObj = nullptr;
}

void LogicBotManager::onBottingChange(BottingType type) {
  // The new type is in place before the event goes out, so listeners that ask for the state
  // already see it.
  const BottingType previous = std::exchange(bottingType, type);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE);
  // The server hears only of hunting: when it is set, even if it was set before, and when it gives
  // way to none.
  if (type == BottingType::wild || (previous == BottingType::wild && type == BottingType::none)) {
    Tell(msg::CSSceneBot{.begin = type == BottingType::wild});
    EventManager::TriggerEvent(CommonEvent::ON_BOT_AutoPath, type == BottingType::wild);
  }
  if (type == BottingType::none) {
    // A round that is still waiting must not start after the end.
    CancelCalls();
    botTriggerPos = {};
    GamePlayerManager::Instance().PlayerStopMovement();
    AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  } else if (type != BottingType::wild) {
    // For mining, fishing and lumbering this stays the centre of the search, so the player does
    // not drift from resource to resource. Hunting is absent from this branch because its first
    // round waits for OnSceneBot.
    botTriggerPos = BotPosition();
    excuteBot();
  }
}

void LogicBotManager::OnSceneBot(bool isAllowed) {
  if (!isAllowed) return breakDownBotting();
  botTriggerPos = BotPosition();
  excuteBot();
}

void LogicBotManager::ChooseMonster(const std::string& name, int position) {
  monsterName = name;
  monstersPos = position;
}

void LogicBotManager::OnBotMonsterClick(const std::string& name, int position) {
  if (name.empty()) return Tip(T("SelectBotTarget"));
  // The choice must stand before the hunt is announced, since checkNextMonster looks for this name
  // and SearchArea for this position.
  ChooseMonster(name, position);
  GamePlayerManager::Instance().PlayerStopMovement();
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  onBottingChange(BottingType::wild);
}

void LogicBotManager::breakDownBotting(const std::string& text) {
  auto& bot = Instance();
  // The choice is cleared even when nothing is running, and before the state changes, so listeners
  // to the change find no monster chosen.
  bot.ChooseMonster("", 0);
  if (bottingState()) bot.onBottingChange(BottingType::none);
  bot.isAutoPath = false;
  if (!text.empty()) Tip(text);
}

void LogicBotManager::ReconnectBot() {
  if (!bottingState()) return;
  if (bottingType != BottingType::wild) return continueBotting();
  // Sets the type it already has, on purpose: that sends CSSceneBot again, and the answer starts
  // the next round.
  onBottingChange(BottingType::wild);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_Battle, false);
}

void LogicBotManager::startCollectReapeat() {
  // Goes through CallLater, so the next round does not begin inside the caller.
  Instance().CallLater(0, [] { EventManager::TriggerEvent(CommonEvent::ON_BOT_NEXT); });
}

void LogicBotManager::continueBotting() {
  constexpr float betweenFights = 2;
  const Callback<void()> goOn{this, &LogicBotManager::excuteBot};
  // However often this is called, just one round is left waiting. The callback is made from object
  // and method, so the one set earlier can be found again.
  CancelCall(goOn);
  if (bottingState()) CallLater(bottingType == BottingType::wild ? betweenFights : 0, goOn);
}

// Behind a battle it waits: the way back into the field takes it up again.
void LogicBotManager::excuteBot() {
  const bool isInField = SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_WILD;
  // Leaving here plans no further round and keeps bottingType, so the loop rests until something
  // calls for it again.
  if (!isInField || !GamePlayerManager::Instance().PlayerObj || BattleViewManager::enabled()) return;
  switch (bottingType) {
    case BottingType::wild: return HuntMonsters();
    case BottingType::mining: return GatherKind(ResourceTypeDef::Ore);
    case BottingType::fishing: return GatherKind(ResourceTypeDef::Fish);
    case BottingType::lumbering: return GatherKind(ResourceTypeDef::Wood);
    case BottingType::collectio: return GatherChosen();
    default: return;
  }
}

// Where to go when there is no target around. Arrival starts the next round, which searches afresh
// from there; an unknown area does nothing.
void LogicBotManager::SearchArea(int positionId) {
  const auto* area = TableSceneBlo::GetTableSceneArea(BotSceneId(), positionId);
  if (!area) return;
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(area->id), [](const AutoPathResult& result) {
    if (result.type == AutoPathResultType::Direct) Instance().continueBotting();
  });
}

Monster* LogicBotManager::checkNextMonster() {
  botTriggerPos = BotPosition();
  auto monsters = GameMonsterManager::Instance().Objects();
  std::erase_if(monsters, [&](const Monster* one) {
    return one->InState(ActionState_Attack | PostureState_Death) || one->MsType != msg::MonsterType::WILD_MONSTER ||
           one->isTaskMonster || one->ObjName != monsterName;
  });
  // Distance decides first, and the lower level only among monsters equally near. If several are
  // still left, one is drawn at random.
  KeepLeast(monsters, DistanceToBot);
  KeepLeast(monsters, [](const Monster* one) { return one->Level; });
  return monsters.empty() ? nullptr : DrawButTheLast(monsters);
}

// A step in front of the monster.
Vec3 LogicBotManager::PlanStandPoint() {
  // Remembered so that OnFrame can tell how far the monster has strayed since this plan.
  autoPathPos = triggerObj->Position();
  const Vec3 facing = triggerObj->Direction();
  // Without a facing, the step goes towards the player instead. A monster at (10, 0, 10) facing
  // (0, 0, 1) gives (10, 0, 11), or its own position if that point can't be walked on.
  return IfWalkable(autoPathPos + Normalize(facing != Vec3::zero ? facing : BotPosition() - autoPathPos), autoPathPos);
}

void LogicBotManager::HuntMonsters() {
  if (TeamTools::PlayerIsFollowing()) return;
  triggerObj = checkNextMonster();
  if (!triggerObj) return SearchArea(monstersPos);
  // Set before the walk is asked for, so that a result which comes at once can still clear it.
  isAutoPath = true;
  const auto target = AutoPathTargets::FromPoint(BotSceneId(), PlanStandPoint());
  AutoPathHelper::PlayerAutoGotoTarget(target, [](const AutoPathResult& result) {
    if (result.type == AutoPathResultType::Direct) Instance().triggerBattle();
    if (result.type == AutoPathResultType::Fail) Instance().isAutoPath = false;
  });
}

void LogicBotManager::OnFrame() {
  constexpr float strayed = 0.5f;
  if (bottingType != BottingType::wild || !isAutoPath || !triggerObj) return;
  // Up to 0.5 the old path will do. Beyond it PlanStandPoint also renews autoPathPos, so the next
  // frame measures from the new place and does not plan again without need.
  if (Distance(triggerObj->Position(), autoPathPos) <= strayed) return;
  GamePlayerManager::Instance().SetPlayerAutoPath(TInt3(PlanStandPoint()), {this, &LogicBotManager::triggerBattle});
}

void LogicBotManager::triggerBattle() {
  constexpr float reach = 2;
  Player* player = GamePlayerManager::Instance().PlayerObj;
  // Clearing it keeps OnFrame from planning another path after arrival; the old value tells
  // whether the target was lost during the walk.
  const bool wasOnTheWay = std::exchange(isAutoPath, false);
  if (!player || !bottingState()) return;
  if (!triggerObj) {
    if (wasOnTheWay) continueBotting();  // it went out of the scene meanwhile
    return;
  }
  player->LookAt(triggerObj->Position());
  triggerObj->LookAt(player->Position());
  // The monster moved off after all: a new round chooses again, after the usual pause.
  if (player->GroundDistanceTo(triggerObj->Position()) > reach) return continueBotting();
  // Asks again until the time falls below zero; 0 still counts as invincible.
  if (player->InvincibleTime >= 0) return CallLater(0, {this, &LogicBotManager::triggerBattle});
  // Somebody else was faster. The next search leaves out monsters in this state, so it starts
  // without a pause.
  if (triggerObj->InState(ActionState_Attack)) return excuteBot();
  // Takes the target away as the request goes out, so neither OnFrame nor a late arrival can act
  // on it again.
  NetSceneReference::SendScenePreBattle(std::exchange(triggerObj, nullptr)->GUID);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_AutoPath, false);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_Battle, true);
}

Resource* LogicBotManager::checkNextCollect(ResourceTypeDef resourceType) const {
  return BestResourceAround(botTriggerPos, [=](const Resource& one) { return one.resourceType == resourceType; });
}

// Searches around the player, not around the starting point, so the area moves along with the walk
// between spots. A resource without a row in the table is never chosen.
Resource* LogicBotManager::checkNextCollect() const {
  return BestResourceAround(BotPosition(), [](const Resource& one) {
    const auto* row = TableSceneBlo::GetSceneAutoGatherById(one.resourceId);
    return row && row->type == autoCollectType;
  });
}

void LogicBotManager::StopForEnergy() {
  Tip(TableTextBlo::GetModuleText("collecting_pause1"));
  breakDownBotting();
}

void LogicBotManager::GatherKind(ResourceTypeDef resourceType) {
  // Asked before any search, so that lack of energy is reported as such and not as a lack of
  // resources.
  if (Root().GetItemCountById(0, msg::ItemBaseType::ENERGY) < 1) return StopForEnergy();
  Resource* resource = checkNextCollect(resourceType);
  if (resource) {
    excuteResource(*resource);
  } else {
    breakDownBotting(TableTextBlo::GetModuleText("collecting_pause5"));
  }
}

void LogicBotManager::GatherChosen() {
  if (Resource* resource = checkNextCollect()) {
    if (!resource->HasPlayerEnergy()) return StopForEnergy();
    excuteResource(*resource);
  } else {
    // Nothing around ends the other kinds of gathering, but here the player walks on to a spot of
    // the chosen type in this scene.
    const auto ofScene = TableSceneBlo::GetSceneAutoGather(BotSceneId());
    const auto spots = All(ofScene, &TableSceneAutoGather::type, autoCollectType);
    if (!spots.empty()) SearchArea(DrawButTheLast(spots)->position);
  }
  EventManager::TriggerEvent(CommonEvent::ON_BOT_AutoPath, true);
}

void LogicBotManager::excuteResource(Resource& resource) {
  constexpr float sqrReach = 2, there = 0.2f;
  const Vec3 own = BotPosition(), way = OnGround(resource.Position() - own);
  // Stops one unit short if the resource is farther than the root of 2, about 1.41: at a distance
  // of 5 the walk is 4 long. Nearer than that, the player stays put.
  const Vec3 stand = SqrLength(way) > sqrReach ? IfWalkable(own + way - Normalize(way), own + way) : own;
  // Holds only the guid, so it does not depend on the resource still being there when the walk
  // ends.
  const auto gather = [guid = resource.GUID] { Tell(msg::CSSceneGather{.guid = guid}); };
  if (Distance(stand, own) <= there) return gather();
  GamePlayerManager::Instance().SetPlayerAutoPath(TInt3(stand), gather);
}

/*
 * Applies the server's property and buff updates to objects already in the scene. For a property
 * message, each entry is looked up in one table per object class, and the rule found runs only if
 * the object is of that class. So one property type may have different setters for different
 * classes. The setters write fields and raise events, and the HUD is refreshed once after the last
 * entry. Buff messages reach `ChangeBuffs` through the listener of `BuffDataNet`.
 */
#include <nlohmann/json.hpp>

#include "base/Parse.h"
#include "data/common/ChatMarkup.h"
#include "data/LoginData.h"
#include "framework/events/EventManager.h"
#include "protocol/scene.h"
#include "scene/Events.h"
#include "scene/NetPlayerMove.h"
#include "scene/objects/GameInteractiveObjManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/KraShip.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Resource.h"
#include "scene/SceneObjectSync.h"

namespace {
using Pro = msg::ScenePro;
using ProType = msg::SceneProType;

// Raises the event only if the object is the host player, so the same change in another player
// goes by without it.
template <class... T>
void TellIfHost(const GameObj& object, GameEvent<T...> event, const T&... arguments) {
  if (object.IsHostPlayer()) EventManager::TriggerEvent(event, arguments...);
}

// Callers store the new hero or fashion first, so that both the model change and the listeners
// already find it in the player. They pass 0 when the message names no model itself.
void Remodel(Player& player, int modelId) {
  player.ChangeModel(modelId);
  TellIfHost(player, CommonEvent::On_ChangePlayerSelfModelId);
}

// Unlike the changes told by `TellIfHost`, this event goes out for every player, with the player
// as its argument.
void SetIcon(Player& player, const Pro& pro) {
  player.Icon = pro.strValue;
  EventManager::TriggerEvent(CommonEvent::On_PlayerChangeIcon, &player);
}

void SetAttackMode(Player& player, const Pro& pro) {
  player.AttackMode = static_cast<msg::AttackMode>(pro.intValue);
  TellIfHost(player, CommonEvent::On_ScenePlayerModeChange);
}

void SetHero(Player& player, const Pro& pro) {
  player.HeroID = pro.intValue;
  Remodel(player, 0);
}

void SetFashion(Player& player, const Pro& pro) {
  player.fashionId = pro.intValue;
  Remodel(player, 0);
}

// The ids come as a JSON text. Parsing is told not to throw: a text that cannot be parsed gives a
// value that is no array, and the player is left with no pets. Entries that are not whole numbers
// are skipped, so [3,"x",5] leaves 3 and 5.
void SetPets(Player& player, const Pro& pro) {
  player.petIds.clear();
  if (const auto ids = nlohmann::json::parse(pro.strValue, nullptr, false); ids.is_array()) {
    for (const auto& id : ids) {
      if (id.is_number_integer()) player.petIds.push_back(id.get<int>());
    }
  }
  player.LoadDogzModel();
}

// The mount is set before the events, since `inTheRiding` is asked for the first one and has to
// give the new state.
void SetMount(Player& player, const Pro& pro) {
  player.SetMount(pro.intValue);
  TellIfHost(player, CommonEvent::RIDE_MOUNT_STATE, player.inTheRiding());
  TellIfHost(player, CommonEvent::RIDE_MOUNT_PLAYER_STATE);
}

// The field is a template argument rather than a captured value, so each use is a plain function
// whose address fits into the constant tables below.
template <auto Field, class Obj = Player>
void SetNumber(Obj& object, const Pro& pro) {
  object.*Field = pro.intValue;
}

// Only 1 sets the flag; 0, 2 or a negative number clears it.
template <bool PlayerTraits::* Field>
void SetFlag(Player& player, const Pro& pro) {
  player.*Field = pro.intValue == 1;
}

// Zero and negative times are both stored as -1, just as `ReadDetail` does when the object is
// created.
template <class Obj>
void SetInvincibleTime(Obj& object, const Pro& pro) {
  object.InvincibleTime = pro.intValue > 0 ? pro.intValue : -1;
}

template <class Obj>
struct PropertyRule {
  ProType type;
  void (*set)(Obj&, const Pro&);
};

// The speed is told in hundredths: 250 becomes 2.5. An object is hidden by the value 1 alone, and
// any other value shows it again.
constexpr PropertyRule<GameObj> rulesOfAll[] = {
    {ProType::NAME, [](GameObj& object, const Pro& pro) { object.ChangeName(ChatMarkup::OfName(pro.strValue)); }},
    {ProType::LEVEL, SetNumber<&GameObj::Level, GameObj>},
    {ProType::SCENE_PRO_SPEED,
     [](GameObj& object, const Pro& pro) { NetPlayerMove::SetSpeed(object, pro.intValue * 0.01f); }},
    {ProType::HIDDEN, [](GameObj& object, const Pro& pro) { object.SelfVisible = pro.intValue != 1; }},
};

// `FOLLOWEDGUID` is read from the text value because a guid takes 64 bits; a text that is no
// number counts as 0.
constexpr PropertyRule<Player> rulesOfPlayers[] = {
    {ProType::ICON, SetIcon},
    {ProType::ATTACK_MODE, SetAttackMode},
    {ProType::HERO_ID, SetHero},
    {ProType::FASHION_ID, SetFashion},
    {ProType::MODEL, [](Player& player, const Pro& pro) { Remodel(player, pro.intValue); }},
    {ProType::HP, [](Player& player, const Pro& pro) { player.SetHp(pro.intValue); }},
    {ProType::vipLevel, SetNumber<&Player::vipLevel>},
    {ProType::TITLE, SetNumber<&Player::titleId>},
    {ProType::NAMEFRAME, SetNumber<&Player::nameFrameId>},
    {ProType::RED_NAME_ID, SetNumber<&Player::redNameId>},
    {ProType::SCENE_PRO_UNION_ID, SetNumber<&Player::unionId>},
    {ProType::SCENE_PRO_UNION_NAME,
     [](Player& player, const Pro& pro) { player.unionName = ChatMarkup::OfName(pro.strValue); }},
    {ProType::SCENE_PRO_MAIN_HERO_STAR, SetNumber<&Player::mainHeroStar>},
    {ProType::EQUIP_MASTER_ID, SetNumber<&Player::equipMasterId>},
    {ProType::IS_TEAM_LEADER, SetFlag<&Player::isTeamLeader>},
    {ProType::IS_IN_TEAM, SetFlag<&Player::isInTeam>},
    {ProType::INVINCIBLE_TIME, SetInvincibleTime<Player>},
    {ProType::FOLLOWEDGUID,
     [](Player& player, const Pro& pro) { player.followedGuid = text::ParseOr<int64_t>(pro.strValue, 0); }},
    {ProType::FOLLOW_PET, SetPets},
    {ProType::MOUNT_ID, SetMount},
};

// These types also stand in `rulesOfPlayers`; the cast in `ApplyRule` decides which entry fits the
// object.
constexpr PropertyRule<KraPlayer> rulesOfKraPlayers[] = {
    {ProType::TITLE, SetNumber<&KraPlayer::titleId, KraPlayer>},
    {ProType::RED_NAME_ID, SetNumber<&KraPlayer::redNameId, KraPlayer>},
    {ProType::INVINCIBLE_TIME, SetInvincibleTime<KraPlayer>},
};
constexpr PropertyRule<Monster> rulesOfMonsters[] = {{ProType::HP, SetNumber<&Monster::Hp, Monster>}};
constexpr PropertyRule<Resource> rulesOfResources[] = {
    {ProType::SCENE_GATHER_NUM, [](Resource& resource, const Pro& pro) { resource.SetGatheredTimes(pro.intValue); }}};
constexpr PropertyRule<InteractiveObj> rulesOfInteractiveObjs[] = {
    {ProType::INTERACTIVE_OBJ_STATE, [](InteractiveObj& object, const Pro& pro) { object.SetState(pro.intValue); }}};

// The cast is tried only when the table has a rule for the type. Casting a null object gives null,
// so an update for an unknown guid ends here without effect.
template <class Obj, size_t Count>
void ApplyRule(const PropertyRule<Obj> (&rules)[Count], GameObj* object, const Pro& pro) {
  const auto* rule = Find(rules, &PropertyRule<Obj>::type, pro.proType);
  if (auto* fitting = rule ? dynamic_cast<Obj*>(object) : nullptr) rule->set(*fitting, pro);
}

// The player's own list is kept by `DrugsData`.
struct BuffDataNet : LoginData {
  void Listen() override {
    On([](const msg::SCChangeBuffs& told) { SceneObjectSync::ChangeBuffs(told); });
  }
};
const LoginDataEntry<BuffDataNet> buffDataNetEntry;
}

// The object is held by a handle, not a bare pointer, because the setters raise events and
// listeners run between one rule and the next.
void SceneObjectSync::SetProperties(const msg::SCSceneProUpdate& told) {
  const Handle<GameObj> object = GameObjManager::FindObjectScanAll(told.guid);
  for (const auto& pro : told.pros) {
    ApplyRule(rulesOfAll, object, *pro);
    ApplyRule(rulesOfPlayers, object, *pro);
    ApplyRule(rulesOfKraPlayers, object, *pro);
    ApplyRule(rulesOfMonsters, object, *pro);
    ApplyRule(rulesOfResources, object, *pro);
    ApplyRule(rulesOfInteractiveObjs, object, *pro);
  }
  // Most setters only write a field, so this single refresh after the loop is what brings the new
  // values into the HUD.
  if (auto* seen = dynamic_cast<VisualObj*>(object.Get())) seen->Hud().Refresh();
}

// Removal comes first: a guid that is in both lists loses its old entry and then gets the new one.
// In the other order the new entry would be erased too.
void SceneObjectSync::ChangeBuffs(const msg::SCChangeBuffs& told) {
  Player* player = GamePlayerManager::Instance().FindObject(told.targetPlayerId);
  if (!player) return;
  auto& buffs = player->buffData.buffs;
  std::erase_if(buffs, [&](const auto& buff) { return std::ranges::count(told.removeSceneBuffGuidList, buff.guid); });
  for (const auto& buff : told.addSceneBuffList) buffs.push_back({buff->sceneBuffGuid, buff->sceneBuffId});
}

/*
 * Plays server messages into a scene and checks what becomes of the objects they name. A message
 * carries a guid, the managers find or make the object for it, and the case then lets frames or
 * seconds pass before it looks at position, model, animation or events. The guid links the steps:
 * the same number serves to move, change, replace and remove an object. Sight, crowd limits, pets
 * and targets are tried by placing objects at chosen distances from the player.
 */
#include "common/Events.h"
#include "data/settings/GameSettingData.h"
#include "engine/animation/Animator.h"
#include "features/open_sea/KraPlayerData.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/InScene.h"
#include "kit/GivenRows.h"
#include "protocol/kra.h"
#include "scene/Events.h"
#include "scene/objects/GameDogzManager.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/views/ViewObjectPoolStrategy.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneDogz.h"
#include "tables/TableTextBlo.h"

using Property = msg::SceneProType;

namespace {
struct SceneObjectsTest : InScene {
  static constexpr Vec3 start{100, 0, 40};

  // Number and text travel in the same entry and the property type decides which one counts: NAME
  // takes the text, HP the number.
  void Change(int64_t guid, Property type, int number, std::string text = "") {
    Push(msg::SCSceneProUpdate{guid, {msg::ScenePro{type, number, std::move(text)}}});
  }
  static std::string Playing(const VisualObj& object) { return object.Model()->Get<Animator>()->State().name; }
};
}

TEST_F(SceneObjectsTest, APlayerAppearsWalksChangesAndGoes) {
  const Handle<Player> other = PlayerAppears(77, start);
  ASSERT_TRUE(Until([&] { return other->Model(); }));
  // The walk begins at posSrc, 10 units from where the player stood. Four units at speed 2 take
  // two seconds: z is 42 after one second and 44 well before 2.5.
  Push(msg::SCSceneObjectMove{
      .infos = {msg::SceneObjectMove{
          .guid = 77, .posSrc = msg::FPoint3{90, 0, 40}, .posDst = msg::FPoint3{90, 0, 44}, .speed = 2}}});
  Advance(1);
  EXPECT_NEAR(Distance(other->Position(), {90, 0, 42}), 0, 0.1);
  EXPECT_EQ(Playing(*other), "walk");
  Advance(1.5);
  EXPECT_EQ(other->TPosition(), TInt3(90'000, 0, 44'000));
  EXPECT_EQ(Playing(*other), "stand");

  int hp = 0;
  other->OnHpChange.Add([&](int percent) { hp = percent; });
  const Node* firstModel = other->Model();
  Change(77, Property::NAME, 0, "Renamed");
  Change(77, Property::HP, 35);
  // The speed arrives in hundredths, so 450 gives 4.5.
  Change(77, Property::SCENE_PRO_SPEED, 450);
  // This guid does not fit in 32 bits, so it travels as text.
  Change(77, Property::FOLLOWEDGUID, 0, "9000000000");
  Change(77, Property::MODEL, 114004);
  Frames(1);
  EXPECT_EQ(std::tie(other->ObjName, hp, other->MoveSpeed, other->followedGuid),
            std::tuple("Renamed", 35, 4.5f, 9'000'000'000));
  EXPECT_TRUE(other->Model() && other->Model() != firstModel);

  const Handle<Node> model = other->Model();
  // The list also names the player's own guid and one nobody has; the player stays and the
  // stranger is passed over.
  Push(msg::SCSceneObjectDisappear{.guids = {77, TheHost().GUID, 12345}});
  EXPECT_TRUE(!other && GamePlayerManager::Instance().PlayerObj);
  EXPECT_TRUE(model && !model->ActiveInTree());
  // Models are pooled. The first one went back when MODEL changed to 114004, so the next player
  // with the ordinary model gets that very node.
  const Player& next = PlayerAppears(78, start);
  Frames(1);
  EXPECT_EQ(next.Model(), firstModel);
}

TEST_F(SceneObjectsTest, NonsenseAboutObjectsDoesNoHarm) {
  Player& other = PlayerAppears(77, start);
  const float nan = std::nanf("");
  // Besides NaN and infinity there is 3e9, which is beyond a 32-bit integer even before it is
  // turned into the thousandths of TInt3.
  for (const msg::FPoint3& place : {msg::FPoint3{nan, 0, 0}, msg::FPoint3{0, 0, INFINITY}, msg::FPoint3{3e9, 0, 0}}) {
    for (const int64_t guid : {int64_t{77}, int64_t{404}, TheHost().GUID}) {
      server.Push(msg::SCSceneObjectMove{.infos = {msg::SceneObjectMove{1, guid, place, place, nan, place}}});
      server.Push(msg::SCSceneObjectMoveStop{.infos = {msg::SceneObjectMoveStop{1, guid, place, nan, place}}});
      server.Push(msg::SCSceneObjectSelfMove{.serverPosition = msg::SceneObject{.guid = guid, .pos = place}});
      server.Push(msg::SCSceneObjectAppear{.infos = {msg::SceneObject{.type = 1, .guid = guid, .pos = place}}});
    }
  }
  msg::SceneObject broken = Told(SceneObjectType::Npc, 404, start, msg::SceneNpcObjectDetail{});
  broken.extCustom->data = "\xff";
  Push(msg::SCSceneObjectAppear{.infos = {broken, msg::SceneObject{.type = 99, .guid = 404}}});
  Change(404, Property::NAME, 0, "Nobody");
  Change(77, Property::FOLLOW_PET, 0, "[1, {");
  PushState(404, msg::SceneObjectState::STATE_DEATH);
  EXPECT_TRUE(other.TPosition() == TInt3(start) && TheHost().TPosition() == TInt3(start) && other.MoveSpeed == 6);
  EXPECT_FALSE(GameObjManager::FindObjectScanAll(404));

  // A guid already in use comes back as another kind of object, and the Npc takes the player's
  // place.
  Push(msg::SCSceneObjectAppear{.infos = {Told(SceneObjectType::Npc, 77, start, msg::SceneNpcObjectDetail{100102})}});
  EXPECT_TRUE(dynamic_cast<Npc*>(GameObjManager::FindObjectScanAll(77)));
}

TEST_F(SceneObjectsTest, ThingsComeIntoSightAtTwentyUnitsAndLeaveItAtTwentyFive) {
  Player& other = PlayerAppears(77, start + Vec3{30, 0, 0});
  EXPECT_FALSE(other.Model());
  // Appearing and vanishing have different limits, so the past matters: at 24.9 the player is
  // still seen when coming from 19.9 but stays unseen when coming from 25.1.
  const std::pair<float, bool> walk[] = {{20.1, false}, {19.9, true},  {24.9, true},
                                         {25.1, false}, {24.9, false}, {3, true}};
  for (const auto& [distance, isSeen] : walk) {
    other.SetPosition(start + Vec3{distance, 0, 0});
    Frames(3);
    EXPECT_EQ(other.Model() && other.Model()->ActiveInTree(), isSeen) << distance;
  }

  // Two pages are open, so closing A must leave everything hidden until B closes too.
  for (const char* page : {"A", "B"}) EventManager::TriggerEvent(CommonEvent::On_ScenePageOpen, page);
  EventManager::TriggerEvent(CommonEvent::On_ScenePageClose, "A");
  EXPECT_FALSE(other.visible() || TheHost().visible());
  EventManager::TriggerEvent(CommonEvent::On_ScenePageClose, "B");
  EXPECT_TRUE(other.visible());

  const Hold others = GamePlayerManager::Instance().Hide();
  EXPECT_TRUE(!other.visible() && !PlayerAppears(78, start).visible() && TheHost().visible());
}

TEST_F(SceneObjectsTest, OfACrowdOnlyTheNearestAreShown) {
  TheHost().SetPosition({20, 0, 20});
  // Guids double as ranks: player i stands 0.4 * i units away, 16 at most, which is within sight.
  // They arrive farthest first, so the order of arrival cannot pass for nearness.
  for (int i = 40; i > 0; --i) PlayerAppears(i, {20, 0, 20 + 0.4f * i});
  const auto seen = [] {
    return std::ranges::count_if(GamePlayerManager::Instance().Objects(), [](Player* one) { return one->visible(); });
  };
  PerformanceSettings().maxPlayerNum = 15;
  Frames(1);
  // Fifteen others and the player, who does not count against the limit.
  EXPECT_EQ(seen(), 16);
  EXPECT_TRUE(GamePlayerManager::Instance().FindObject(14)->visible());
  PerformanceSettings().maxPlayerNum = 0;
  Frames(1);
  EXPECT_EQ(seen(), 1);
}

TEST_F(SceneObjectsTest, PetsKeepUpAndGoWithTheirOwner) {
  static constexpr float behind[] = {0, 0, -1};
  GivenRows(tableSceneDogzDao, {{.dogzId = 5, .modelId = 112002, .followRadius = 1, .offset = behind}});
  Player& other = PlayerAppears(77, start);
  // Dogz 6 has no row, so it makes no pet.
  Change(77, Property::FOLLOW_PET, 0, "[5, 6]");
  ASSERT_EQ(other.Pets().size(), 1u);
  other.SetPosition(start + Vec3{6, 0, 0});
  Advance(2);
  EXPECT_LT(other.Pets()[0]->GroundDistanceTo(other.Position()), 1.1);
  Push(msg::SCSceneObjectDisappear{.guids = {77}});
  EXPECT_EQ(GameDogzManager::Instance().GetCount(), 1);  // the player's own
}

TEST_F(SceneObjectsTest, PetsPassTheTimeWhileTheirOwnerStands) {
  static constexpr float behind[] = {0, 0, -1};
  static constexpr std::string_view tricks[] = {"display01"};
  GivenRows(tableSceneDogzDao, {{.dogzId = 5,
                                 .modelId = 112002,
                                 .followRadius = 1,
                                 .offset = behind,
                                 .patrolArea = 4,
                                 .patrolSpeed = 2,
                                 .standbyAction = tricks,
                                 .interval = 1,
                                 .patrolweight = 1,
                                 .standbyWeight = 1}});
  Change(TheHost().GUID, Property::FOLLOW_PET, 0, "[5]");
  const GameObj& pet = *TheHost().Pets().at(0);
  float farthest = 0;
  int shows = 0;
  for (int second = 0; second < 60; ++second) {
    Advance(1);
    farthest = std::max(farthest, pet.GroundDistanceTo(start));
    // Counts the seconds at which a show is running, so one long show may count more than once.
    shows += pet.InState(PostureState_Display);
  }
  // The patrol area of 4 lies around a point 1 unit behind the owner, so 5 is the farthest the pet
  // should get; 0.1 is tolerance. The lower bound proves that it roamed at all.
  EXPECT_TRUE(farthest > 2 && farthest < 5.1f) << farthest;
  EXPECT_GT(shows, 2);
  TheHost().SetPosition(start + Vec3{12, 0, 0});
  Advance(4);
  EXPECT_LT(pet.GroundDistanceTo(TheHost().Position()), 5.1);
}

TEST_F(SceneObjectsTest, MonstersOfTheFieldRoam) {
  GivenScene(field);
  auto& monsters = GameMonsterManager::Instance();
  const Monster* crab = monsters.FindRandomMonsterInRange(200103, {55, 0, 45}, 12);
  ASSERT_TRUE(crab && !monsters.FindRandomMonsterInRange(200101, {55, 0, 45}, 12));
  const Vec3 before = crab->Position();
  sample::WorldOf(server).Step();
  Advance(1);
  EXPECT_NE(crab->Position(), before);
}

TEST_F(SceneObjectsTest, AShipNeedsFuelAndTellsOfItsBuffsAndItsEnd) {
  GivenScene(sea);
  KraPlayer& ship = *GameKraPlayerManager::Instance().PlayerObj;
  auto& voyage = KraPlayerData::Instance();
  voyage.SetKraShipEnergyInfo(msg::KraShipEnergyInfo{.leftEnergy = 0});
  const auto steers = [&] {
    TheScene().OnJoystickMoveStart();
    TheScene().OnJoystickMove({1, 0});
    return ship.IsMoving();
  };
  EXPECT_FALSE(steers());
  EXPECT_THAT(Texts(), testing::Contains(T("KraEnergyShortage")));
  voyage.energyInfo->leftEnergy = 1;
  EXPECT_TRUE(steers());

  using namespace CommonEvent;
  // The table setting is matched with buffDictId, while removal goes by buffId. Sending buff 1
  // again must not begin a second speed-up, and buff 2 is of another kind. Zero hp and the death
  // state together still give one death event.
  Given(TableConfig::saSpeedUpBuffId, 7);
  HeardEvents events;
  events.Hear(ON_SA_SPEED_UP_BEGIN, ON_SA_SPEED_UP_END, ON_SA_HOST_PLAYER_DEATH);
  ship.UpdateBuff({.addBuffInfos = {msg::ABuffInfo{.buffId = 1, .buffDictId = 7}}});
  ship.UpdateBuff({.addBuffInfos = {msg::ABuffInfo{.buffId = 1, .buffDictId = 7}, msg::ABuffInfo{.buffId = 2}}});
  ship.UpdateBuff({.removeBuffIds = {1}});
  ship.UpdateActorInfo({.hp = 0});
  PushState(ship.GUID, msg::SceneObjectState::STATE_DEATH);
  EXPECT_THAT(events.Take(), testing::ElementsAre(ON_SA_SPEED_UP_BEGIN, ON_SA_SPEED_UP_END, ON_SA_HOST_PLAYER_DEATH));
  EXPECT_FALSE(ship.IsMoving());
}

TEST_F(SceneObjectsTest, TheNearestShipThatCanBeHitIsTheTarget) {
  GivenScene(sea);
  const Vec3 own = GameKraPlayerManager::Instance().PlayerObj->Position();
  const auto ship = [&](int64_t guid, float away, int hp, int invincible) {
    const msg::SceneKraMonsterObjectDetail detail{.actorInfo = msg::ActorInfo{.hp = hp}, .invincible = invincible};
    return Told(SceneObjectType::KraMonster, guid, own + Vec3{away, 0, 0}, detail);
  };
  // Ship 1 is nearest but has no hp and ship 2 is invincible, so 3 and 4 at 8 units are left.
  // Changing the target goes from one to the other; within 5 units there is none to change to, so
  // the target is kept.
  Push(msg::SCSceneObjectAppear{.infos = {ship(1, 2, 0, 0), ship(2, 3, 50, 1), ship(3, 8, 50, 0), ship(4, 8, 50, 0)}});
  auto& ships = GameKraMonsterManager::Instance();
  KraMonster* target = ships.GetAttackTarget(10);
  EXPECT_EQ(target->GUID, 4);
  EXPECT_EQ(ships.ChangeAttackTarget(target, 10)->GUID, 3);
  EXPECT_EQ(ships.ChangeAttackTarget(target, 5), target);
}

/*
 * Drives the views of a sea fight with messages applied by hand and checks what they show. Each
 * test starts from the same still fight, changes it through the battle controller, a unit or its
 * view, lets frames or seconds pass, and then looks at nodes, models and positions. The controller
 * is a singleton, so what a test changes in it lasts until the teardown resets it.
 */
#include "engine/space/Cast.h"
#include "features/union_fight/cameras/UFWarCloudCamController.h"
#include "features/union_fight/managers/PlaceCopy.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/cannons/UnionFightProjectile.h"
#include "features/union_fight/views/entities/UFCannnonFortressEntity.h"
#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"
#include "features/union_fight/views/UFBuffFlyTextEffect.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "local_servers/state/StillSeaFight.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "tables/TableConfig.h"

namespace {
using enum msg::USFCampType;

// The units of a fight, each with its view.
struct FightViews : Paged {
  static constexpr int gullRock = 2803, gauntlet = 2807, fogTower = 2808;

  // The fight is set up after the samples and the audio. The wait covers the gauntlet's model
  // alone; a test that needs another fortress loaded has to wait for it itself.
  void SetUp() override {
    Paged::SetUp();
    AudioTool::Instance().InitAudio();
    GivenSamples();
    sample::StillSeaFight();
    Until([this] { return Fortress(gauntlet).fortressBhr->IsLoaded; });
  }
  void TearDown() override {
    // The reset comes before the base teardown, and the two frames let what it started play out
    // while the page environment still stands.
    fight.ResetDataAndHandler();
    Frames(2);
    Paged::TearDown();
  }

  // The result is dereferenced unchecked, so the uid must belong to a fortress of the sample
  // fight. ShipOf likewise needs a camp with at least one player.
  UnionFightFortress& Fortress(int uid) { return *fight.unitManager->GetItem<UnionFightFortress>(uid); }
  UnionFightPlayerBehaviour& OwnView() { return *fight.SelfPlayer->playerBhr; }
  UnionFightPlayer& ShipOf(msg::USFCampType camp) { return *fight.unitManager->GetCampPlayers(camp).front(); }

  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
};

TEST_F(FightViews, AreNamedAfterTheirUnits) {
  EXPECT_EQ(OwnView().node.Name(), "UFSelfPlayer_USF_CAMP_BLUE_1");
  EXPECT_EQ(ShipOf(USF_CAMP_RED).playerBhr->node.Name(), "UFPlayer_USF_CAMP_RED_2");
}

TEST_F(FightViews, AHiddenShipTellsOfItsFadeWhenItIsHiddenAgain) {
  int told = 0;
  // The fade begins on a ship that is already hidden, so its callback is still owed after a full
  // second. The death animation settles it; the second round shows that the callback isn't called
  // twice.
  OwnView().SetVisible(false);
  OwnView().ships.FadeOut(0.1f, [&] { ++told; });
  Advance(1);
  EXPECT_EQ(told, 0);
  for (int i = 0; i < 2; ++i) {
    OwnView().PlayDeathAnimation(0.1f);
    Advance(1);
    EXPECT_EQ(told, 1);
  }
}

TEST_F(FightViews, ShipsLeaveTheirFortressToFightAndCircleEachOther) {
  auto &own = *fight.SelfPlayer, &foe = ShipOf(USF_CAMP_RED);
  const auto enter = [&](const UnionFightPlayer& ship, msg::USFClientUnitStateInfo state) {
    fight.Apply(msg::SCUSFUnitStateChange{{msg::USFClientUnitStateChange{ship.uid, ship.unitType, state}}});
  };
  // The foe is put into the fortress where the own ship lies, so both start the battle from the
  // same place. A garrisoned ship isn't visible.
  enter(foe, {.stateType = msg::USFUnitStateType::USF_UNIT_STATE_GARRISON,
              .garrisonInfo = msg::USFClientUnitStateGarrisonInfo{*own.garrison}});
  Advance(1);
  EXPECT_FALSE(OwnView().IsVisible());
  // A state message concerns one unit, so each ship gets its own, naming the other as target.
  for (const auto& [ship, target] : {std::pair(&own, &foe), std::pair(&foe, &own)}) {
    enter(*ship, {.stateType = msg::USFUnitStateType::USF_UNIT_STATE_BATTLING,
                  .battlingInfo = msg::USFClientUnitStateBattlingInfo{.targetUid = target->uid}});
  }
  Advance(4);
  EXPECT_TRUE(OwnView().IsVisible());
  EXPECT_TRUE(foe.playerBhr->IsVisible());
  // Two ships on opposite sides of a circle are two radii apart: with a radius of 3 the distance
  // would be 6, give or take 0.5.
  EXPECT_NEAR(Distance(OwnView().GetPosition(), foe.playerBhr->GetPosition()),
              2 * TableConfig::unionFightDefaultBattleMovingAreaRadius, 0.5f);
}

TEST_F(FightViews, ANewSpeedReachesTheShipsMotion) {
  auto& ship = ShipOf(USF_CAMP_RED);
  // The reference is kept through both messages, so the speed has to reach this same component and
  // not a new one.
  const auto& motion = *ship.playerBhr->node.Get<UFRouteMovingBehaviour>();
  const float before = motion.RouteLogic().Speed();
  const msg::USFClientUnitFloatProChange faster{ship.uid, msg::USFUnitProType::USF_UNIT_PRO_SPEED, before * 2};
  fight.Apply(msg::SCUSFUnitProChange{.floatProChanges = {faster}});
  EXPECT_EQ(motion.RouteLogic().Speed(), before * 2);
  // The speed in a formation is absolute. From 4, the first message gives 8 and this one 2, not
  // half or a multiple of the 8 in force.
  fight.Apply(msg::SCUSFPlayerSwitchFormation{
      ship.uid, msg::USFClientPlayerInfo{.shipInfo = msg::USFShipInfo{.shipId = ship.shipId, .speed = before / 2}}});
  EXPECT_EQ(motion.RouteLogic().Speed(), before / 2);
}

TEST_F(FightViews, AWreckSinksAndTheNextShipSails) {
  // Exactly one ship entity may hang below the root. During a change of ships, a leftover second
  // one or a model still loading makes this false.
  const auto shown = [this](std::string_view animation) {
    const auto ships = OwnView()._actorRoot->GetAllBelow<UFShipEntity>();
    return ships.size() == 1 && ships[0]->GetModel() &&
           ships[0]->GetModel()->Get<SailorAnimation>()->GetCurrentAniName() == animation;
  };
  OwnView().ships.FadeIn(0);
  Frames(3);
  EXPECT_TRUE(shown("stand"));
  OwnView().PlayDeathAnimation(3);
  Frames(3);
  EXPECT_TRUE(shown("dizzy"));
  // Just longer than the 3 seconds given to the death animation, after which the wreck is hidden.
  // The next ship then needs both a reset model and a fade in.
  Advance(3.1);
  EXPECT_FALSE(OwnView().IsVisible());
  OwnView().ResetShipModel(false);
  OwnView().ships.FadeIn(0.2f);
  Frames(3);
  EXPECT_TRUE(shown("stand"));
}

TEST_F(FightViews, AnotherKindOfFortressReplacesTheModelOnceItIsThere) {
  auto& rock = Fortress(gullRock);
  const auto models = [&] { return rock.fortressBhr->_actorRoot->GetAllBelow<UFFortressEntity>(); };
  ASSERT_EQ(models().size(), 1u);
  // A handle turns false once its object is destroyed, which a plain pointer couldn't tell.
  const Handle<UFFortressEntity> old(models()[0]);
  // The buff is there before the promotion, so its effect must be carried over to the model that
  // replaces the old one.
  rock.AddOrUpdateBuff(msg::USFClientBuffInfo{.guid = 1, .buffId = 5, .state = 1});
  rock.NotifyBuffChange();
  rock.HandleFortressPromotionComplete({.dictId = rock.dictId, .fortressDetailId = 6});
  // Old and new stand side by side while the new one loads, so the place is never empty.
  EXPECT_EQ(models().size(), 2u);
  ASSERT_TRUE(Until([&] { return rock.fortressBhr->IsLoaded; }));
  Frames(2);
  EXPECT_FALSE(old);
  EXPECT_TRUE(dynamic_cast<UFCannnonFortressEntity*>(models().at(0)));
  EXPECT_EQ(models().at(0)->GetFortressBuffEffects().size(), 1u);
}

TEST_F(FightViews, ACampWithoutAFlagIsReported) {
  // Without a flag id for red, the change of camp below has nothing to play. The error must be
  // announced before the call that raises it.
  TableUnionFightBlo::GetUnionFightFortressDetail(1)->redFlagId = 0;
  ExpectError("!!!!!!!! Play Camp Effect Error, USF_FORTRESS_NORMAL USF_CAMP_RED");
  Fortress(gullRock).fortressBhr->ChangeCamp(USF_CAMP_RED);
}

TEST_F(FightViews, ACannonFortHitsTheShipThatTheServerNames) {
  auto& target = ShipOf(USF_CAMP_RED);
  Node& root = UnionFightManager::Instance()->node;
  Fortress(gauntlet).HandleFortressAttackPlayer(target, 1000);
  Advance(0.4);
  // The shot has a delay: no shell after 0.4 seconds, one after 0.8.
  EXPECT_FALSE(root.GetBelow<UnionFightProjectile>());
  Advance(0.4);
  const Handle<UnionFightProjectile> shell(root.GetBelow<UnionFightProjectile>());
  ASSERT_TRUE(shell);
  const auto effects = [&] { return target.playerBhr->_actorRoot->Children().size(); };
  // Counted while the shell is still flying, so an increase after it is gone comes from the hit.
  const size_t before = effects();
  ASSERT_TRUE(Until([&] { return !shell; }, 2));
  EXPECT_GT(effects(), before);
}

TEST_F(FightViews, FogHidesTheShipsOfTheOtherCampAlone) {
  ASSERT_TRUE(PlaceCopy(UFWarCloudCamController::Path, &UnionFightManager::Instance()->node));
  auto& tower = Fortress(fogTower);
  auto &foe = ShipOf(USF_CAMP_RED), &friendly = *fight.unitManager->GetCampPlayers(USF_CAMP_BLUE)[0];
  for (auto* ship : {&foe, &friendly, fight.SelfPlayer.Get()}) {
    ship->playerBhr->ships.FadeIn(0);
    // With no moving style the ship stays where the next line puts it.
    ship->playerBhr->SetMoveStyle(UnionFightPlayerMovingStyle::None);
    ship->playerBhr->SetPosition(tower.fortressBhr->GetPosition());
  }
  fight.SelfPlayer->playerBhr->SetPosition(tower.fortressBhr->GetPosition() +
                                           Vec3{8, 0, 0});  // it clears the fog nearby
  const auto isPanelShown = [](const UnionFightPlayer& ship) { return ship.playerBhr->_uiRoot->Active(); };
  tower.AddOrUpdateBuff(msg::USFClientBuffInfo{.guid = 1, .buffId = 1, .state = 1});
  tower.NotifyBuffChange();
  for (const auto camp : {USF_CAMP_RED, USF_CAMP_BLUE}) {
    // Only the field is set, without a message, so the views have to notice it by themselves
    // within the 3 seconds. A red tower hides the red foe's panel and a blue one shows it; the own
    // panel stays in both cases.
    tower.camp = camp;
    Advance(3);
    EXPECT_EQ(isPanelShown(foe), camp == USF_CAMP_BLUE);
    EXPECT_TRUE(isPanelShown(*fight.SelfPlayer));
  }
}

TEST_F(FightViews, AWordTellsWhatABuffChanges) {
  // The second number selects the format: 1 turns 0.15 into "+15%", 0 keeps -250 as it is. Zero
  // gets a plus sign. The last kind has no icon, so the picture must be off.
  const struct {
    msg::USFClientBuffProInfo change;
    std::string_view icon, text;
  } cases[] = {{{4, 1, 0.15f}, "UI_gonghui_war_sudu", "+15%"},
               {{100, 0, -250}, "UI_gonghui_war_shengming_hui", "-250"},
               {{5, 0, 0}, "UI_gonghui_war_baoji", "+0"},
               {{2, 0, 10}, "", ""}};
  // One word serves all cases, so SetBuff must also undo the case before: the last one has to
  // switch off a picture that was showing.
  auto& word = *PlaceCopy("Particles/sea_fight/fly_word", Find("/GameMain/Canvas"))->Get<UFBuffFlyTextEffect>();
  for (const auto& [change, icon, text] : cases) {
    word.SetBuff(change);
    const Node& picture = *word.node.Find("buffPic");
    ASSERT_EQ(picture.Active(), !icon.empty());
    if (icon.empty()) continue;
    EXPECT_EQ(picture.Get<Image>()->Sprite()->name, icon);
    EXPECT_EQ(word.node.Find("buffText")->Get<Text>()->GetText(), text);
  }
  Destroy(&word.node);
}
}

/*
 * Sets up loaded battle units without a running fight, for tests of single units and their actors.
 * SetUp prepares tables, assets, the player and the audio; GivenUnits then builds the view
 * controller and unit manager by hand in the shared BattleViewManager and waits for each unit's
 * resources. The small accessors look units up by uid through CurrentBattle(), so they work only
 * after GivenUnits. TearDown takes the same pieces out of the shared manager again, so nothing
 * reaches the next test.
 */
#pragma once
#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "battle/units/states/BattleHeroIdleState.h"
#include "engine/animation/Animator.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenAssets.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/battle.h"

// Loaded units on a bare field, where no turn is played. The player leads the left camp.
struct OnTheField : Online {
  static constexpr int sailor = 111001;

  void SetUp() override {
    Online::SetUp();
    GivenTables();
    GivenAssets();
    GivenPlayer();
    AudioTool::Instance().InitAudio();
  }
  void TearDown() override {
    auto& view = BattleViewManager::Instance();
    // A test that never called GivenUnits has no controller. Where there is one, its units are
    // unloaded before the controller and the load events are dropped.
    if (view.viewCtrl) view.viewCtrl->unitManager->Unload();
    view.viewCtrl = nullptr;
    view.loadEventManager = nullptr;
    Online::TearDown();
  }

  // Hp stands at a quarter and ap at 4 of 6, so a test can see either value go up as well as down.
  static msg::FightHero Fighter(int64_t uid, int camp, int fpId) {
    return {.uid = uid,
            .heroId = sailor,
            .camp = camp,
            .fpId = fpId,
            .maxAnger = 100,
            .ap = 4,
            .maxAp = 6,
            .hp = 250,
            .maxHp = 1000};
  }

  // By default unit 1 on the left and unit 2 on the right, both in the middle of the front line.
  void GivenUnits(std::vector<msg::FightHero> heroes = {Fighter(1, 0, 2), Fighter(2, 1, 2)}) {
    msg::FightRole roles[] = {{.pid = SamplePlayer().playerId}, {.camp = 1}};
    // The camp is the index into the two roles, so it has to be 0 or 1.
    for (const auto& hero : heroes) roles[hero.camp].heros.push_back(hero);
    auto& view = BattleViewManager::Instance();
    view.loadEventManager = std::make_shared<LoadEventManager>();
    view.loadEventManager->Initialize(MakeNode("Loader", &view.node).Add<Component>());
    view.viewCtrl = std::make_shared<BattleViewCtrl>(view);
    auto& units = *(view.viewCtrl->unitManager = std::make_unique<BattleUnitManager>(*view.viewCtrl));
    units.Init(msg::FightRoom{.leftRole = {msg::FightSide{.captainPid = roles[0].pid, .roles = {roles[0]}}},
                              .rightRole = {msg::FightSide{.camp = 1, .roles = {roles[1]}}}});
    // Brings on the first wave of both camps before the units are listed and loaded below.
    for (auto camp : {FightCampEnum::Left, FightCampEnum::Right}) units.OnWaveChange(0, camp);
    for (BattleHero* unit : units.GetTotalBattleHeros()) {
      unit->node.SetActive(true);
      unit->LoadResource();
      // A failure here returns from GivenUnits only; a test that must stop as well has to wrap the
      // call in ASSERT_NO_FATAL_FAILURE.
      ASSERT_TRUE(Until([&] { return unit->IsLoadResourceComplete(); }));
      unit->OnLoadResourceComplete(true);
    }
  }

  // The uid must be one of those passed to GivenUnits, as the result is dereferenced unchecked.
  static BattleHero& Unit(int64_t uid = 1) { return *CurrentBattle()->unitManager->GetBattleHero(uid); }
  static BattleHeroCtrl& Ctrl(int64_t uid = 1) { return *Unit(uid).battleHeroCtrl; }
  static Vec3 PlaceOf(int64_t uid = 1) { return Unit(uid).node.LocalPosition(); }
  static std::string Plays(int64_t uid = 1) { return Unit(uid).GetAnimator()->State().name; }
};

/*
 * Sets up the renderers of a board on loaded tables and a scene config, for tests that look at
 * nodes rather than data. SetUp goes from the renderer to the cells, and TearDown releases pieces,
 * cells and renderer in the opposite order. GivenPlayer() then puts one player on the stage,
 * bypassing the server.
 */
#pragma once
#include "assets/AssetManager.h"
#include "engine/templates/Template.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableAutoChessHeroChess.h"

// A player's board with its stage, and no match around it.
struct FieldView : Paged {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenTables();
    renderer = MakeNode("GameFieldRoot").Add<FieldRootRenderer>();
    renderer->Init(AutoChessManager::Ins());
    renderer->OnLoadedSceneConfig(AssetManager::Instance().LoadAssetImmediately<Template>(GameConst::SceneConfig));
    // Everything after this reads the config, so a missing asset ends the set-up here.
    ASSERT_TRUE(renderer->SceneConfig());
    FieldMap::Ins().InitMap();
    renderer->RefreshGameFieldMapGrid();
  }
  void TearDown() override {
    EntityManager::Ins().Release();
    FieldMap::Ins().Release();
    renderer->Release();
    DestroyNow(&renderer->node);
    // The manager outlives the test, and its players would otherwise turn up in the next one.
    AutoChessManager::Ins().cacheData.ResetFieldData();
    Paged::TearDown();
  }

  // A player whose board is on the screen.
  PlayerEntity& GivenPlayer(int hp, ACPlayerData::Heroes fight = {}, ACPlayerData::Heroes shop = {}) {
    auto& match = AutoChessManager::Ins().cacheData;
    const auto player = std::make_shared<ACPlayerData>();
    player->guid = 7;
    player->hp = player->hpCacheValue = hp;
    player->shipId = 130006;
    player->herosFight = std::move(fight);
    player->herosShop = std::move(shop);
    // The map and curPlayerData share one object, so a change through either is seen by both.
    match.playerMap[player->guid] = match.curPlayerData = player;
    EntityManager::Ins().currentPlayer = EntityManager::CreatePlayerData(*player);
    return *EntityManager::Ins().currentPlayer;
  }
  static int AnyChess(int which = 0) {
    return tableAutoChessHeroChessDao.CacheList()[static_cast<size_t>(which)]->chessId;
  }
  static int Below(const Node& node, std::string_view name) {
    int count = 0;
    // The comma adds to the count but returns true, whatever the name was, so the walk is not cut
    // short.
    node.Walk([&](const Node& part) { return count += part.Name().starts_with(name), true; });
    return count;
  }

  Handle<FieldRootRenderer> renderer;
};

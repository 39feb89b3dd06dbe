/*
 * Brings an `Online` test to a logged-in player: tables, replies, role and modules stand ready
 * before the login message goes out, and three frames then let the answers in. The modules are
 * taken down again through `atEnd`, in reverse order.
 */
#include "kit/game/GivenSamples.h"

#include "data/player/PlayerRoleData.h"
#include "kit/GivenRows.h"
#include "protocol/login.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/LoginLife.h"
#include "tables/TableText.h"

void GivenSamples() {
  Online& test = Online::Current();
  if (tableTextDao.CacheList().empty()) GivenTables();
  SampleReplies::Serve(test.server);
  Role().Init();
  LogicModuleManager::InitializeAllModules();
  NetModuleManager::InitializeAllModules();
  test.atEnd.push_back([] {
    GetPlayerInfoTool::UnInitialize();
    NetModuleManager::UnInitializeAllModules();
    LogicModuleManager::UnInitializeAllModules();
  });
  GetPlayerInfoTool::Initialize();
  Tell(msg::CSPlayerLogin{});
  test.Frames(3);
  test.server.Forget();
}

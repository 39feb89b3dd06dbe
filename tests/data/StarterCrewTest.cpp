/*
 * Plays a login against the local server's starter crew and checks that its heroes, skills and
 * equipment fit the client's tables. The tables and the server's answers must be in place before
 * the session begins and the heroes are pushed.
 */
#include "common/Formations.h"
#include "data/LoginData.h"
#include "data/player/PlayerRoleData.h"
#include "kit/GivenRows.h"
#include "kit/game/Online.h"
#include "local_servers/StarterCrew.h"
#include "startup/GetPlayerInfoTool.h"

struct StarterCrew : Online {};

TEST_F(StarterCrew, FitsTheClientsOwnTablesAndKeepsAChangedFormation) {
  GivenTables();
  ServeStarterCrew(server);
  Role().Init();
  LoginData::BeginSession();
  GetPlayerInfoTool::Initialize();
  Push(msg::SCPlayerInfo{.heros = StarterHeroes()});
  const auto askForFormations = [this] {
    Ask(msg::CSGetFormationInfo{});
    Frames(2);
  };
  askForFormations();
  const auto captain = Role().GetCaptainHero();
  EXPECT_EQ(Role().GetFightPower(), 120);
  EXPECT_EQ(captain->onSkills[0].GetCurSkill()->skillName, "Strike");
  EXPECT_EQ(captain->GetEquipByType(msg::EquipType::weapon)->GetPropValue(msg::HeroPropEnum::atk), 6);

  const auto changed = Role().GetCurFormationData()->Clone();
  // Taking out the first hero lowers the power from 120 to 80.
  changed->battleHeros[0]->CleanHero();
  CommonMethod::UpdateFormation(*changed, 1);
  Frames(2);
  EXPECT_EQ(Role().GetFightPower(), 80);
  // Asking again shows that the server has kept the change: two heroes come back.
  askForFormations();
  EXPECT_EQ(Role().GetFormationHeros().size(), 2u);
  GetPlayerInfoTool::UnInitialize();
}

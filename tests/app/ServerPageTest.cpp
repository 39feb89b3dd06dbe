/*
 * Tests how a player picks a server and a role, first through the pages and then on the account
 * data alone. The ServerPage tests give the account server roles or prepared answers, open the
 * page, and press buttons as a player would. The ServerLists tests hand lists straight to
 * Account() and read back what it has chosen, which shows the rules without any page.
 */
#include "data/player/PlayerData.h"
#include "kit/game/Pictured.h"
#include "kit/game/Started.h"
#include "startup/login/views/UIServer.h"

using enum msg::RoleDeleteState;

struct ServerPage : Started {
  // The role's id comes from its last login, 5000 + 2 = 5002 for instance, so roles of one test
  // need different values to stay apart.
  void GivenRole(int64_t server, const char* name, int64_t lastLogin, int state = Normal) {
    accounts.AddRole(user,
                     {.gid = server, .lt = lastLogin, .lv = 7, .name = name, .pid = 5000 + lastLogin, .rs = state});
  }
  // The names of the groups on the left of the chooser, in the order in which FindAll gives them.
  static std::vector<std::string> Parts() {
    std::vector<std::string> names;
    for (const auto* cell : FindAll<LeftServerCell>()) names.push_back(cell->serverinfo.name);
    return names;
  }
};

TEST_F(ServerPage, ANewcomerGetsTheRecommendedServerAndIsKeptFromClosedOnes) {
  Remember();
  ASSERT_TRUE(WaitForServerPage());
  EXPECT_TRUE(Shows("4. Windward"));
  Press("normalStart");
  EXPECT_TRUE(WaitFor("accept the terms"));
  Press("agree");

  Press("changeServer");
  Advance(0.3);
  EXPECT_EQ(Parts(), (std::vector<std::string>{"Mine", "Suggestion", "4 - 6", "1 - 3"}));
  EXPECT_EQ(FindAll<RightServerCell>().size(), 1u);
  KeepPicture("server_chooser");
  PressText("Western Seas");
  Pass(10.5);  // what is refreshed meanwhile keeps the player's place
  // Still the groups of Western Seas: the refresh must not throw the player back to the first
  // region.
  EXPECT_EQ(Parts(), (std::vector<std::string>{"Mine", "Suggestion", "7 - 8"}));
  PressText("Eastern Seas");
  Press("closeChooser");

  ChooseServer("4 - 6", "Dry Dock");
  Press("normalStart");
  EXPECT_TRUE(WaitFor("being looked after"));
  ChooseServer("1 - 3", "Old Anchorage");
  Press("normalStart");
  EXPECT_TRUE(WaitFor("takes no new players"));
  // Neither refusal may have moved the login on.
  EXPECT_EQ(State(), LoginLogicType::ServerList);
}

TEST_F(ServerPage, TheRoleThatIsShownIsTheOneThatEnters) {
  GivenRole(1005, "Older", 1);
  GivenRole(1005, "Newer", 2);
  // Has the latest login of the three, but a deleted role must not be offered, so Newer is the one
  // shown.
  GivenRole(1005, "Gone", 3, Deleted);
  ASSERT_TRUE(OpenServerPage());
  EXPECT_TRUE(Shows("5. Leeward") && Shows("Newer"));
  ChooseServer("Suggestion", "Windward");  // where a role would be made
  ChooseServer("Mine", "Leeward");
  // Choosing a server without a role prepares for making one. Going back to Leeward has to undo
  // that, or the start would create a new role instead of entering with an old one.
  EXPECT_FALSE(Account().login.createPlayerflag);

  Press("RoleRoot");
  Frames(1);
  EXPECT_FALSE(Shows("Gone"));
  KeepPicture("role_chooser");
  PressText("Older");
  Press("normalStart");
  ASSERT_TRUE(WaitForTown());
  EXPECT_EQ(Me().playerName, "Older");
  EXPECT_EQ(game.Last<msg::CSPlayerLogin>()->playerType, 1);
  // Still the three from above, the deleted one included: entering has made no other.
  EXPECT_EQ(accounts.RolesOf(user).size(), 3u);
}

TEST_F(ServerPage, RolesAreDeletedBroughtBackAndMadeWhileThereIsRoom) {
  // Third gets the latest login, so it is the role in front when the list opens.
  for (int i : {1, 2, 3}) GivenRole(1005, i == 3 ? "Third" : "Other", i);
  ASSERT_TRUE(OpenServerPage());
  Press("changeServer");
  Frames(1);
  PressText("Account");
  Frames(1);
  Press("deleteBtn");
  Confirm();
  // A little less than three days are left, and the started minute is not counted.
  ASSERT_TRUE(WaitFor("Remaining 2 days 23 hours 59 minutes"));
  Press("closeChooser");
  EXPECT_FALSE(Shows("Third"));

  Press("RoleRoot");
  Frames(1);
  PressText("Third");
  EXPECT_TRUE(WaitFor("is being deleted"));
  Press("createRole");
  // A role that waits for its deletion still takes up room.
  EXPECT_TRUE(WaitFor("Too many characters on this server!"));
  Press("roleSelect/Window/close");

  Press("changeServer");
  Frames(1);
  Press("RollbackBtn");
  Confirm();
  ASSERT_TRUE(Wait([] { return !Find("RollbackBtn"); }));
  EXPECT_EQ(accounts.RolesOf(user).front().rs, Normal);

  // The answer comes when the list is closed.
  const Handle<Node> view = Find("LoginUILogic");
  Press("deleteBtn");
  Frames(1);
  Press("BtnOK");
  Find("closeChooser")->Get<Button>()->Click();
  // The handle turns false when its node is destroyed, so this waits until the login view is gone
  // in spite of the late answer.
  EXPECT_TRUE(Wait([&] { return !view; }));
}

TEST_F(ServerPage, AListThatDidNotComeIsAskedForAgain) {
  Remember();
  accountServer.Refuse("getServerInfo", "");
  ASSERT_TRUE(WaitFor("The list of servers did not come."));
  Confirm();
  ASSERT_TRUE(WaitFor("The list of servers did not come."));
  Press("BtnCancel");
  Frames(1);
  accountServer.Answer("getServerInfo", "");
  Press("normalStart");
  EXPECT_TRUE(WaitForServerPage());
  // The first request, the one after Confirm, and the one from normalStart. BtnCancel sends none.
  EXPECT_EQ(std::ranges::count(accountServer.Commands(), "getServerInfo"), 3);
}

TEST_F(ServerPage, AnEmptyListLeavesNothingOfTheOneBefore) {
  ASSERT_TRUE(OpenServerPage());
  // A successful answer without any regions, which is different from a refusal.
  accountServer.Answer("getServerInfo", R"({"result": {"status": true}, "data": {}})");
  LoginStage().AskForServersAgain();
  ASSERT_TRUE(Wait([&] { return !Shows("Windward"); }));
  Press("changeServer");
  EXPECT_FALSE(Find("serverPanel"));
  accountServer.Answer("getServerInfo", "");
  Press("normalStart");
  EXPECT_TRUE(WaitFor("Windward"));
  // With no server to enter, the press only fetched the list again.
  EXPECT_EQ(State(), LoginLogicType::ServerList);
}

TEST_F(ServerPage, AListThatHasBecomeShorterIsTakenOver) {
  std::string regions;
  // Three regions with one group and one server each. The doubled braces are how fmt writes a
  // single one.
  for (const char* name : {"North", "East", "South"})
    regions += fmt::format(R"({}{{"name": "{}", "list": [{{"name": "Old", "list": [{{"gid": 9}}]}}]}})",
                           regions.empty() ? "" : ", ", name);
  accountServer.Answer("getServerInfo", R"({"result": {"status": true}, "data": {"infos": [)" + regions + "]}}");
  ASSERT_TRUE(OpenServerPage());
  Press("changeServer");
  Frames(1);
  // The last of three regions, so that its place no longer exists in the shorter list that
  // follows.
  PressText("South");
  Advance(0.3);
  ASSERT_EQ(Parts(), (std::vector<std::string>{"Mine", "Old"}));
  Pass(10.5);
  // The page has gone over to a region that exists, the one whose last group is 1 - 3.
  EXPECT_TRUE(Wait([] { return Parts().back() == "1 - 3"; }));
  PressText("Western Seas");
  EXPECT_EQ(Parts().back(), "7 - 8");
}

// Works on Account() without opening the server page.
struct ServerLists : Play {};

TEST_F(ServerLists, AServerWhoseOnlyRoleIsGoingHasNoRoleAndNoRoom) {
  const msg::Server one{.gid = 1}, two{.gid = 2};
  // Server 1 has only a role on its way out. Server 2 has two usable roles and a deleted one with
  // the latest login of all.
  msg::SCGetServerList list{
      .infos = {msg::ServerRegion{.list = {msg::ServerGroup{.list = {one, two}}}}},
      .myInfo = {msg::MyServer{.gid = 1, .pid = 11, .rs = Deleting}, msg::MyServer{.gid = 2, .lt = 1, .pid = 21},
                 msg::MyServer{.gid = 2, .lt = 2, .pid = 22}, msg::MyServer{.gid = 2, .lt = 3, .rs = Deleted}},
      .maxRoleNum = 1};
  Account().SetServerList(list);
  ASSERT_EQ(Account().MyServerInfoList().size(), 1u);
  // One entry stands for the whole server: 22 logged in after 21, and the deleted role with .lt =
  // 3 does not count.
  EXPECT_EQ(Account().MyServerInfoList().front()->pid, 22);
  // Roles 11, 21 and 22: one that is still being deleted counts here, one that is gone does not.
  EXPECT_EQ(Account().GetAllCanLoginPlayerNum(), 3);
  Account().ChooseServer(one);
  EXPECT_FALSE(Account().GetMyServerBySelectServerAndSelectPid());
  Account().UpdateMyServer({.pid = 11, .rs = Normal});
  // Brought back to Normal, role 11 is found for the chosen server again.
  EXPECT_TRUE(Account().GetMyServerBySelectServerAndSelectPid());
  EXPECT_EQ(Account().MyServer().size(), 2u);
  Account().Reset();
  EXPECT_EQ(Account().choosedServerInfo()->gid, 1);
}

TEST_F(ServerLists, NewsOfThemKeepsWhatThePlayerHasChosenUnlessThatIsGone) {
  const auto list = [](int state) {
    const msg::Server server{.gid = 2, .state = state};
    // Role 21 has the later login and would be taken by default, so the test chooses 22 to tell a
    // kept choice from a fresh one.
    return msg::SCGetServerList{
        .infos = {msg::ServerRegion{.list = {msg::ServerGroup{.list = {server}}}}},
        .myInfo = {msg::MyServer{.gid = 2, .lt = 2, .pid = 21}, msg::MyServer{.gid = 2, .pid = 22}},
        .maxRoleNum = 3};
  };
  Account().SetServerList(list(msg::ServerState::SERVER_STATE_MAINTAIN));
  Account().ChooseServer(Account().FindServer(2));
  Account().playerId = 22;
  Account().UpdateServerList(list(msg::ServerState::SERVER_STATE_NORMAL));
  // The choice is kept, but its data must come from the new list and not from the old copy.
  EXPECT_EQ(Account().choosedServerInfo()->state, msg::ServerState::SERVER_STATE_NORMAL);
  EXPECT_EQ(Account().playerId, 22);
  Account().UpdateMyServer({.pid = 22, .rs = Deleting});
  EXPECT_EQ(Account().playerId, 0) << "the other one is next, and nobody new";
  // Role 21 is still there, so losing the chosen one must not lead to making a new role.
  EXPECT_FALSE(Account().login.createPlayerflag);
}

TEST_F(ServerLists, TheTimeUntilADeletionIsSpelledOut) {
  // 90,061,000 ms are 86,400,000 + 3,600,000 + 60,000 + 1,000: a day, an hour, a minute, and a
  // second that is dropped.
  EXPECT_EQ(PlayerRoleItem::JavaTimeSpanToString_D_H_MEx(90'061'000, true), "1 days 01 hours 01 minutes");
  EXPECT_EQ(PlayerRoleItem::JavaTimeSpanToString_D_H_MEx(59'000, true), "0 days 00 hours 00 minutes");
  // A time that has already run out shows as zero, not as a negative span.
  EXPECT_EQ(PlayerRoleItem::JavaTimeSpanToString_D_H_MEx(-1, false), "00:00:00");
}

#include "engine/device/Device.h"
#include "engine/device/SecretStore.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "kit/game/GivenChannel.h"
#include "kit/game/Started.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/login/views/LoginAcount.h"

struct AccountPage : Started {
  testing::AssertionResult WaitForPage() {
    return Wait([] { return Find("loginPane"); });
  }
  static std::string In(std::string_view field) { return Find(field)->Get<InputField>()->GetText(); }
};

TEST_F(AccountPage, ARefusedLoginSaysWhyAndMayBeTriedAgain) {
  Remember();
  GameUserData::SetPassWordCache("outdated");
  ASSERT_TRUE(WaitFor("The name or the password is wrong."));
  EXPECT_EQ(In("acountInput"), user);
  EXPECT_EQ(GameUserData::PassWordCache(), "");

  Fill("acountInput", "   ");
  Press("login");
  EXPECT_TRUE(WaitFor("The account or password cannot be empty!"));

  Fill("acountInput", " Mariner ");  // the digest is of the name in small letters
  Fill("passWorld", password);
  Press("login");
  Find("login")->Get<Button>()->Click();  // while the first is on its way
  ASSERT_TRUE(WaitForServerPage());
  EXPECT_EQ(accountServer.Commands(),
            (std::vector<std::string>{"loginCheckByName", "loginCheckByName", "checkVersion", "getServerInfo"}));
  EXPECT_EQ(GameUserData::PassWordCache(), password);
  EXPECT_EQ(DataSave::Instance().GetValue("PassWord", ""), "");
}

TEST_F(AccountPage, ALoginByItselfThatGetsNoAnswerOpensThePage) {
  Remember();
  accountServer.Answer("loginCheckByName", "<html>");
  ASSERT_TRUE(WaitForPage());
  EXPECT_TRUE(Shows("Msg Error"));
  EXPECT_EQ(In("passWorld"), password);
}

TEST_F(AccountPage, ANewAccountIsCheckedMadeAndLoggedIn) {
  ASSERT_TRUE(WaitForPage());
  Press("registerTab");
  const auto& form = *Find("registerAcount")->Get<RegisterAcount>();
  const std::tuple<std::string, const char*, const char*, const char*> cases[] = {
      {"abcde", "12345678", "12345678", "Username"},
      {std::string(29, 'a'), "12345678", "12345678", "Username"},
      {"abc-def", "12345678", "12345678", "Username"},
      {"abc_de7", "1234567", "1234567", "Password must"},
      {"abc_de7", "12345678", "12345679", "Passwords do not"}};
  for (const auto& [name, first, second, complaint] : cases) {
    const auto valid = form.ValidateRegistration(name, first, second);
    EXPECT_TRUE(!valid && valid.error().starts_with(complaint)) << name << " " << first;
  }

  for (const char* field : {"passWorld", "passWorld2"}) Fill(field, "12345678");
  Fill("acountInput", user);
  Press("register");
  ASSERT_TRUE(WaitFor("This name is taken."));
  Fill("acountInput", "abc_de7");
  Press("register");
  ASSERT_TRUE(WaitForServerPage());
  EXPECT_EQ(Account().login.userName, "abc_de7");
  EXPECT_FALSE(Find("bindPassword"));
}

TEST_F(AccountPage, AGuestWhoHasSetAPasswordIsAskedForIt) {
  GameUserData::SetQuickPlayCache("qx_000001", "unknown");
  ASSERT_TRUE(WaitForPage());
  Press("quickPlay");
  ASSERT_TRUE(WaitFor("is wrong"));
  Press("quickPlay");  // not the refused one again
  ASSERT_TRUE(WaitForServerPage());
  const std::string guest = Account().login.userName;

  Press("bindPassword");
  for (const char* field : {"passWorld", "passWorld2"}) Fill(field, "my own words");
  Press("bind");
  ASSERT_TRUE(WaitFor("Bind successful!"));
  EXPECT_FALSE(Find("bindPassword") || GameUserData::HasQuickPlayCache());
  EXPECT_EQ(GameUserData::PassWordCache(), "my own words");

  Press("changeAccount");
  Press("quickPlay");
  ASSERT_TRUE(WaitFor("Please enter it."));
  EXPECT_EQ(In("acountInput"), guest);
  EXPECT_EQ(In("passWorld"), "");
  Type("my own words");
  Press("login");
  ASSERT_TRUE(Wait([] { return !Find("loginPane"); }));
  EXPECT_EQ(std::ranges::count(accountServer.Commands(), "checkVersion"), 1);
}

TEST_F(AccountPage, AnotherLanguageBeginsTheStartUpAgain) {
  TheDevice().language = "id";
  ASSERT_TRUE(WaitForPage());
  const Handle<Node> firstView = Find("LoginUILogic");
  PressText("Indonesian");
  Press("IN");
  EXPECT_FALSE(Find("panelSelectLang") || Find("BtnOK"));
  Press("language");
  Press("TH");
  Confirm();
  ASSERT_TRUE(Wait([&] { return !firstView && Shows("Thai"); }));
  EXPECT_EQ(GameUserData::LangCache(), "TH");
}

TEST_F(AccountPage, TheBackgroundFollowsTheTiltOnlySoFar) {
  ASSERT_TRUE(WaitForPage());
  const Rect& wave = *Find("Backdrop/near")->rect;
  const float before = wave.Anchored().x;
  TheDevice().acceleration.x = 0.5f;
  Frames(100);
  EXPECT_NEAR(wave.Anchored().x - before, 60, 0.2);
}

TEST_F(AccountPage, AChannelOrAScannedCodeTakesThePlaceOfThePage) {
  int entered = 0;
  EventManager::AddEventListener(CommonEvent::ON_ENTER_SDK_LOGIN, Callback<void()>([&] { ++entered; }));
  FakeChannel& channel = GivenChannel();
  GameMain::isSDKLogin = true;
  PlayerSDKNeedData::Instance().isLoginSuccess = true;  // of nobody
  ASSERT_TRUE(Wait([] { return State() == LoginLogicType::SDKLogin; }));
  EXPECT_EQ(entered, 1);
  EXPECT_FALSE(Find("loginPane") || PlayerSDKNeedData::Instance().isLoginSuccess);
  channel.LogIn(user);
  ASSERT_TRUE(WaitForServerPage());
  EXPECT_TRUE(Find("normalStart"));

  // Another account begins the start-up again, logged in already.
  channel.Answer("UserCallBackFun",
                 R"({"action": 1201, "data": {"status": "success", "data": {"vuvavedo_uid": "abc_de7"}}})");
  ASSERT_TRUE(Wait([] { return Account().login.userName == "abc_de7" && State() == LoginLogicType::ServerList; }));
  EXPECT_EQ(entered, 1);  // the way back ends all listeners

  GameMain::isSDKLogin = false;
  GameMain::isPCQRLogin = true;
  GameMain::BackToLogin();
  ASSERT_TRUE(Wait([] { return State() == LoginLogicType::PCQRLogin; }));
  channel.Answer("QRLoginCallback",
                 R"({"action": 1101, "data": {"status": "success", "data": {"vuvavedo_uid": "mariner"}}})");
  ASSERT_TRUE(WaitForServerPage());
  EXPECT_EQ(std::ranges::count(accountServer.Commands(), "loginCheckByName"), 0);
}

struct RememberedAccount : Play {};

TEST_F(RememberedAccount, APasswordLeftInTheClearMovesToTheProtectedStore) {
  DataSave::Instance().SetValue("PassWord", "old");
  EXPECT_EQ(GameUserData::PassWordCache(), "old");
  EXPECT_EQ(TheSecretStore().Get("PassWord"), "old");
  EXPECT_EQ(DataSave::Instance().GetValue("PassWord", ""), "");
}

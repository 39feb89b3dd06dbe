/*
 * Puts a fake channel in place of the distributor's SDK and checks both directions: what the game
 * asks of it, through `Last` and `CountOf`, and what the game makes of its answers, given through
 * `Answer`. Answers are queued and handled as frames run, so a test has to let frames pass before
 * it looks. The last tests cover the back key, which goes to whatever lies on top: a question, a
 * notice, a web page or a page, and only then asks about leaving.
 */
#include "data/settings/GameUserData.h"
#include "features/recharge/Events.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenChannel.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "platform/Events.h"
#include "platform/PlatformSDK.h"
#include "platform/sdk/SdkAnswers.h"
#include "render/capture/ScreenShotTool.h"
#include "startup/GameMain.h"
#include "startup/notices/AnnounceManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using testing::Contains;
using testing::Not;

namespace {
struct ChannelTest : Paged {
  FakeChannel* channel = nullptr;

  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    channel = &GivenChannel();
    GameMain::isSDKLogin = true;
  }
  void TearDown() override {
    // Both flags are static and outlive the fixture, so they are put back here whichever of them a
    // test has set.
    GameMain::isSDKLogin = GameMain::isPCQRLogin = false;
    Paged::TearDown();
  }
  static PlayerSDKNeedData& Told() { return PlayerSDKNeedData::Instance(); }
};

TEST_F(ChannelTest, LoginsWaitForTheChannelAndBecomeOne) {
  ConfigureTool::SetData("ServerAddress_1", "https://sea.example/dispatcher/login");
  PlatformSDK::Login(nullptr);
  PlatformSDK::OtherLogin(nullptr);
  Frames(3);
  // Neither request may reach the channel before it has reported, with action 1001, that it has
  // started. Of the two that waited, the later kind then goes out alone.
  EXPECT_EQ(channel->CountOf("login") + channel->CountOf("otherLogin"), 0);
  channel->Answer("UserCallBackFun", R"({"action": 1001})");
  Frames(3);
  EXPECT_EQ(channel->CountOf("login"), 0);
  EXPECT_EQ(channel->CountOf("otherLogin"), 1);
  // The host comes from the server address, while the path "dispatcher/login" gives way to the
  // callback's.
  EXPECT_EQ(channel->Last("otherLogin", "loginReqUrl"), "https://sea.example/main/sdkLoginCallBack");

  channel->LogIn("mariner", R"({"app_data": "code", "isVip": "1", "totalMoney": "5000000000.7"})");
  Frames(2);
  EXPECT_TRUE(Told().isLoginSuccess && Account().login.isVip);
  EXPECT_EQ(Account().login.userName, "mariner");
  // The amount comes as text with a fraction. It loses the .7 and must not pass through 32 bits,
  // which end near 4.29 billion.
  EXPECT_EQ(Account().login.totalMoney, 5'000'000'000);
}

TEST_F(ChannelTest, FailuresAreToldOnceTheyMatter) {
  // A failure without details gets the game's own words; one with an `error_msg` two levels down
  // in `data` shows that message instead.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"sea", R"({"action": 1102})", "The login failed. Please try again."},
      {"sea", R"({"action": 1102, "data": {"data": {"error_code": 10018, "error_msg": "Who are you?"}}})",
       "Who are you?"},
      {"sea", R"({"action": 1002})", "The distributor's service could not be started."}};
  for (const auto& [flag, answer, words] : cases) {
    ConfigureTool::SetData("ChannelFlag", flag);
    channel->Answer("UserCallBackFun", answer);
    Frames(2);
    EXPECT_THAT(Texts(), Contains(words)) << answer;
    Advance(4);
  }
  ConfigureTool::SetData("ChannelFlag", "AND0052");
  // For this channel flag the first failure passes in silence and the second is told.
  for (const bool isTold : {false, true}) {
    channel->Answer("UserCallBackFun", R"({"action": 1102, "data": {}})");
    Frames(2);
    EXPECT_EQ((std::ranges::count(Texts(), "The login failed. Please try again.") > 0), isTold);
  }
  // There is nothing to expect but that the game lives through it. The bodies are empty, of the
  // wrong kind, cut short, or hold a number too large for 32 bits.
  for (const char* rubbish : {"", "[]", "{", R"({"action": {}})", R"({"action": 1405e9, "data": 3})"}) {
    for (const char* method : {"UserCallBackFun", "PayCallBackFun", "RequestNotchScreenInfoCallback",
                               "PhotoPickCallback", "VipServiceCallback", "nobody"}) {
      channel->Answer(method, rubbish);
    }
  }
  // Five bodies for six methods make 30 answers, so at one a frame 40 frames see them through.
  Frames(40);
}

TEST_F(ChannelTest, EachPermissionGetsItsOwnAnswer) {
  std::vector<std::string> heard;
  const auto note = [&](bool granted, const std::string& permission) {
    heard.push_back(permission + (granted ? " yes" : " no"));
  };
  // Forgets what was asked during set-up, so that the counts below belong to this test.
  channel->asked.clear();
  for (const char* permission : {"CAMERA", "RECORD_AUDIO", "CAMERA"})
    PlatformSDK::GameCheckPermission(permission, note);
  // One question at a time: RECORD_AUDIO waits for the answer about CAMERA, and the second CAMERA
  // joins the first.
  EXPECT_EQ(channel->CountOf("Android.CheckPermission"), 1);
  channel->Answer("PermissionCallback", R"({"code": "0"})");
  Frames(1);
  EXPECT_EQ(channel->Last("Android.CheckPermission", "permission"), "RECORD_AUDIO");
  channel->Answer("PermissionCallback", R"({"code": "1"})");
  Frames(1);
  for (const char* permission : {"CAMERA", "RECORD_AUDIO"}) PlatformSDK::GameCheckPermission(permission, note);
  // One answer, code "0", serves both CAMERA calls. When both are asked for again, the granted one
  // is answered from memory and the refused one goes to the channel anew, which makes three
  // questions in all.
  EXPECT_EQ(heard, (std::vector<std::string>{"CAMERA yes", "CAMERA yes", "RECORD_AUDIO no", "CAMERA yes"}));
  EXPECT_EQ(channel->CountOf("Android.CheckPermission"), 3);
}

TEST_F(ChannelTest, TheScreensMarginsAreToldUpright) {
  std::vector<Vec4> heard;
  EventManager::AddEventListener(CommonEvent::PLATFORM_REQUEST_NOTCH_SCREEN_INFO_RESULT,
                                 events::Listener<Vec4>([&](const Vec4& margins) { heard.push_back(margins); }));
  const auto tell = [&](const char* orientation) {
    channel->Answer("RequestNotchScreenInfoCallback",
                    fmt::format(R"({{"isNotch": "true", "orientation": "{}", "notchScreen": )"
                                R"({{"left": "1", "top": "2", "right": "3", "bottom": "4"}}}})",
                                orientation));
  };
  for (const char* held : {"portrait", "portraitUpsideDown", "landscapeLeft", "landscapeRight", "faceDown"}) tell(held);
  channel->Answer("RequestNotchScreenInfoCallback", R"({"isNotch": "false"})");
  Frames(1);
  EXPECT_EQ(heard.size(), 1u);  // one answer a frame
  Frames(5);
  // Left, top, right, bottom as the upright screen has them. Upside down, 1 2 3 4 becomes 3 4 1 2;
  // in landscapeLeft the upright left is the given bottom, hence 4 1 2 3. Six answers give five
  // results: of the last two, one is told as zeros and the other not at all.
  EXPECT_EQ(heard, (std::vector<Vec4>{{1, 2, 3, 4}, {3, 4, 1, 2}, {4, 1, 2, 3}, {2, 3, 4, 1}, {0, 0, 0, 0}}));
}

TEST_F(ChannelTest, LittleMemoryIsReportedOnceASecond) {
  int reports = 0;
  EventManager::AddEventListener(CommonEvent::PLATFORM_LOW_MEMORY_WARNING, Callback<void()>([&] { ++reports; }));
  // Warnings come at about 0, 0.6 and 1.2 seconds. The second falls within a second of the first
  // report and is dropped; the third is reported.
  for (const int expected : {1, 1, 2}) {
    channel->Answer("NativeSystemCallback", R"({"lowMemory": 1})");
    Frames(1);
    EXPECT_EQ(reports, expected);
    Advance(0.6);
  }
}

TEST_F(ChannelTest, APaymentIsToldToThePlayerAndTheChannel) {
  int refreshed = 0;
  EventManager::AddEventListener(CommonEvent::On_RefreshRechargePage, Callback<void()>([&] { ++refreshed; }));
  Told().role.playerId = 7;
  PlatformSDK::GenerateOrder({{"appData", "{}"},
                              {"productName", "Diamonds"},
                              {"productId", "p1"},
                              {"productPrice", "6"},
                              {"currency_type", "USD"},
                              {"productNum", "1"},
                              {"noticeUrl", ""},
                              {"sign", "s"}});
  // An order is announced to the channel as `submitData` before the payment is looked at, and
  // `sign` travels on as `cp_payment_sign`.
  EXPECT_EQ(channel->Last("submitData", "ext"), "CreateOrder");
  EXPECT_EQ(channel->Last("pay", "cp_payment_sign"), "s");
  channel->Answer("PayCallBackFun", R"({"action": 2001, "data": {"data": {"order_id": "o9", "order_amount": 6}}})");
  Frames(2);
  EXPECT_EQ(refreshed, 1);
  EXPECT_THAT(Texts(), Contains("Thank you! Your purchase is on its way."));
  EXPECT_EQ(channel->Last("submitData", "orderId"), "o9");

  // The next player has nothing to do with the answers for this one.
  channel->Answer("PayCallBackFun", R"({"action": 2001})");
  channel->Answer("UserCallBackFun", R"({"action": 1001})");
  // Runs before the next frame, while both answers still wait. The payment belongs to the player
  // and is dropped, so `refreshed` stays at 1; the start of the channel belongs to the game and is
  // kept.
  SdkAnswers::ForgetPlayer();
  Frames(1);
  EXPECT_EQ(refreshed, 1);
  EXPECT_TRUE(Told().isInitSuccess);
}

TEST_F(ChannelTest, APictureIsSharedByTheChannelsDialog) {
  std::optional<ShareResult> result;
  ScreenShotTool::Instance().ShareIamge(
      {.callBack = [&](const ShareResultInfo& info) { result = info.shareResult; }, .ShareRect = Area{0, 0, 20, 20}});
  // The invitation code has to be there before the dialog is asked for, since it is one of the
  // dialog's arguments.
  channel->Answer("RequestQRCodeInfoCallBack", "AHOY7");
  Frames(3);
  EXPECT_EQ(channel->Last("VuvavEDOScreenShot.screenShotShare", "invitationCode"), "AHOY7");
  // The request itself names the object that hears the result, so the answer is addressed with
  // that name.
  SdkAnswers::Add(
      {channel->Last("VuvavEDOScreenShot.screenShotShare", "ENJIN_OBJ"), "ScreenShotCallback", "share_friend_success"});
  Frames(2);
  EXPECT_EQ(result, ShareResult::ShareFrientSuccess);
}

TEST_F(ChannelTest, TheBackKeyClosesThePageOnTopBeforeItAsks) {
  OpenPage("ChangeNamePage");
  Frames(3);
  The<Input>().KeyUp(Key::Escape);
  Frames(3);
  EXPECT_FALSE(PageManager::Instance().IsOpen("ChangeNamePage"));
  EXPECT_EQ(std::ranges::count(Texts(), "Do you want to leave the game?"), 0);
}

TEST_F(ChannelTest, TheBackKeyClosesAWebPageAndLeavesThePageBelow) {
  OpenPage("ChangeNamePage");
  AnnounceManager::Instance().OpenWeb("the terms");
  Frames(3);
  The<Input>().KeyUp(Key::Escape);
  Frames(3);
  EXPECT_FALSE(AnnounceManager::Instance().CurWeb());
  EXPECT_TRUE(PageManager::Instance().IsOpen("ChangeNamePage"));
}

TEST_F(ChannelTest, TheBackKeyAnswersAQuestionWithNoAndWaitsForAMask) {
  OpenPage("ChangeNamePage");
  Frames(3);
  // Starts above zero, so that a box which never answers fails the check below.
  int answer = 1;
  MessageBoxManager::CreateMessageBox(
      {.content = "Sail?", .callback = [&](int choice) { answer = choice; }, .boxType = BoxType::TwoButtom});
  Frames(3);
  The<Input>().KeyUp(Key::Escape);
  Frames(3);
  EXPECT_LE(answer, 0);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ChangeNamePage"));

  MessageBoxManager::CreateMask("NetMask");
  Frames(3);
  The<Input>().KeyUp(Key::Escape);
  // Under the mask the key does nothing at all: it neither closes the page nor brings up the
  // question.
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ChangeNamePage"));
  EXPECT_THAT(Texts(), Not(Contains("Do you want to leave the game?")));
}

TEST_F(ChannelTest, TheBackKeyClosesWhatOnlyTellsSomething) {
  OpenPage("ChangeNamePage");
  MessageBoxManager::CreateMessageBoxWindowNewModule("A new pier", "Captain,", "the harbour has grown.", {});
  MessageBoxManager::CreateMessageBox({.content = "The old one is closed."});
  const auto boxes = [] { return MessageBoxManager::ParentOf(MessageBoxManager::Group::Boxes)->Children().size(); };
  // One press, one box: two are open, so one is left and then none, while the page below stays.
  for (const size_t left : {1, 0}) {
    Frames(3);
    The<Input>().KeyUp(Key::Escape);
    Frames(3);
    EXPECT_EQ(boxes(), left);
  }
  EXPECT_TRUE(PageManager::Instance().IsOpen("ChangeNamePage"));
}

TEST_F(ChannelTest, TheBackKeyAsksAndAsksNoMore) {
  OpenPage("MainSceneCopy1");  // the result of its fights has a close button, but isn't there yet
  Frames(3);
  GameMain::isSDKLogin = false;
  const auto isAsking = [this] { return (std::ranges::count(Texts(), "Do you want to leave the game?") > 0); };
  // The second press takes the question back and the third asks again, which leaves it open for
  // the button below.
  for (const bool expected : {true, false, true}) {
    The<Input>().KeyUp(Key::Escape);
    Frames(1);
    EXPECT_EQ(isAsking(), expected);
  }
  // With the flag set again, the confirmed exit goes to the channel, which must hear of it once.
  GameMain::isSDKLogin = true;
  Press("BtnOK");
  Frames(1);
  EXPECT_EQ(channel->CountOf("exit"), 1);
}
}

/*
 * Exercises what meets a player around entering the game: the announcement window, the queue of
 * entry notices, the adverts and the questions the server forces on the screen. The managers under
 * test are singletons, so the fixture initialises the notice manager in Greet and shuts it down in
 * TearDown. A test typically sets the conditions for a notice, calls Greet, moves the clock with
 * Advance or Frames, and reads which page is current. Adverts report their presses through a
 * string that belongs to the fixture, while the questions and the announcement address go through
 * the test server.
 */
#include <gmock/gmock.h>

#include "assets/AssetManager.h"
#include "data/activities/ActivityStaticData.h"
#include "data/player/StaticData.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/PageWords.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "engine/device/WebView.h"
#include "features/adverts/AdsDataManager.h"
#include "features/guide/GuideManagerBase.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskData.h"
#include "features/welfare/ActivityWelfareParam.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/GivenGuides.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/DownloadServer.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/player.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "startup/Events.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/notices/AnnounceWindowPage.h"
#include "startup/notices/ForceWindowManager.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "startup/notices/GameEnterNoticePage.h"
#include "tables/TableSwitchCondition.h"
#include "ui/MessageBoxManager.h"

using testing::Contains;

namespace {
struct Notices : Paged {
  AnnounceManager& announce() { return AnnounceManager::Instance(); }
  GameEnterNoticeManager& notices() { return GameEnterNoticeManager::Instance(); }
  // An empty string stands for no open page, so a test can state that nothing has opened without
  // handling a null page.
  static std::string Current() {
    const Page* page = PageManager::Instance().CurrentPage();
    return page ? page->Name() : "";
  }
  // Clearing chapterInfo keeps a story chapter from holding the notices back. A test that wants a
  // chapter must therefore set it after this call, as TheyWaitForTheFirstTaskOfTheStory does. The
  // types are queued in the order given.
  void Greet(std::initializer_list<GameEnterNoticeType> types) {
    notices().Init();
    TaskData::Instance().chapterInfo = nullptr;
    for (const auto type : types) notices().AddNoticeType(type);
    notices().OpenNewNotice();
  }
  // The notice manager is shut down first, while what the base fixture set up is still there.
  void TearDown() override {
    notices().Uninit();
    Paged::TearDown();
  }
  // Adverts hold a reference to this string and append to it, so it records both which advert was
  // followed and in what order.
  std::string heard;
};

// The guide runs for as long as this object lives, so the end of a scope is the moment the
// tutorial ends.
struct Tutorial {
  Tutorial() { GivenRunningGuide(); }
  ~Tutorial() { GuideManagerBase::Uninitialize(); }
};

// An advert for the login that does not run out, since its end time is the largest possible. The
// base is initialised before the member, so the url is built from the parameter before its text is
// moved away.
struct Advert : OuterAdsInfoWrapper {
  Advert(std::string name, std::string& heard)
      : OuterAdsInfoWrapper({.url = name + ".png",
                             .endTime = INT64_MAX,
                             .showType = msg::AdvertisementShowTypeEnum::ADVERTISEMENT_SHOW_TYPE_LOGIN}),
        name(std::move(name)),
        heard(heard) {}
  // Without a download the picture comes from the assets under the advert's name, which is why the
  // tests look for paths such as UIPicture/AdsImage/regatta.
  bool NeedDownLoadImg() const override { return false; }
  std::string GetPicUri() const override { return name; }
  std::string GetDispalyTxt() const override { return name; }
  void CallBack() override { heard += name + ":go "; }
  // Loading and unloading use the same name, so UnloadData releases exactly what was loaded here.
  // The callback is passed on to the manager, which can then report that the picture is there.
  void PreLoadData(Callback<void()> then) override { GameEnterNoticeManager::Instance().PreLoadImg(name, then); }
  void UnloadData() override { GameEnterNoticeManager::Instance().UnloadImg(name); }
  std::string name, &heard;
};
// An advert whose picture does not arrive.
struct Slow : Advert {
  using Advert::Advert;
  // Dropping the callback means readiness is not reported, so a notice that waits for this picture
  // can go on only when its time limit runs out.
  void PreLoadData(Callback<void()>) override {}
};

// Option ids are made from the question's id, so an answer identifies both the question and the
// button: question 2 offers 20 and 21.
msg::SCShowWindow Question(int id, int priority, int options = 2) {
  msg::SCShowWindow window{.windowId = id, .title = fmt::format("Question {}", id), .priority = priority};
  for (int i = 0; i < options; ++i) window.options.push_back(msg::WindowOption{.optionId = 10 * id + i, .text = "Aye"});
  return window;
}
}

// A request that ran into its time limit must not leave the manager believing that it still waits
// or already has an address. The second attempt has to reach the server and open the window.
TEST_F(Notices, TheirAddressIsAskedForAgainAfterNoAnswer) {
  // The system decides how the page is shown: this one gets a WebView, while the one in
  // OldSystemsGetMarginsCountedFromTheBottom does not.
  TheDevice().system = "Android OS 9 / API-28 (build)";
  ExpectError("Timeout");
  server.isStalled = true;
  server.Answer([](const msg::CSKVInfo&) { return msg::SCKVInfo{}; });
  announce().TryOpenAnnounce(WebType::INNER_URL, true);
  // Sixteen seconds are enough for the stalled request to end in the expected timeout.
  Advance(16);
  server.isStalled = false;
  Frames(2);
  server.Answer([](const msg::CSKVInfo&) {
    return msg::SCKVInfo{{msg::KeyValueEntry{.key = msg::KeyValueEnum::NotifyUrl, .value = "127.0.0.1:1/news"}}};
  });
  // Takes away whatever box the failed attempt may have left before the second one starts.
  MessageBoxManager::Clear();
  announce().TryOpenAnnounce(WebType::INNER_URL, true);
  ASSERT_TRUE(Until([&] { return announce().CurWeb(); }));
  const auto* view = announce().CurWeb()->node.GetBelow<WebView>();
  EXPECT_EQ(view->Address(), "127.0.0.1:1/news");
  EXPECT_EQ(view->frame, (Area{180, 134, 920, 516}));

  Frames(1);
  Press("AnnounceWindow/close");
  Frames(1);
  // Closing has to release the window's asset as well as remove its node, so both are checked.
  EXPECT_FALSE(Find("AnnounceWindow") || AssetManager::Instance().WillLoadAsset("restobundle/UI/AnnounceWindow"));
}

TEST_F(Notices, TheWindowShowsTheWordsOfItsPage) {
  ASSERT_TRUE(WriteFile(ThePaths().cache + "/web/news.html", "<h1>Harbour news</h1><p>The fair opens at noon.</p>"));
  DownloadServer web(ThePaths().cache + "/web");
  // Opens an address and waits for some text to appear. The text node is looked up after OpenWeb
  // on each call, so the reference belongs to the window that is open now.
  const auto shown = [&](const std::string& address) {
    announce().OpenWeb(address);
    const Text& words = *Find("AnnounceWindow/screen/Scroll/words")->Get<Text>();
    Until([&] { return !words.GetText().empty(); }, 3000);
    return words.GetText();
  };
  EXPECT_EQ(shown(web.Address() + "/news.html"), "Harbour news\n\nThe fair opens at noon.");
  Draw("AnnounceWindow");
  // When there is nothing to show, the window falls back to the address itself. The second address
  // is the path of a file that does exist, which proves that a bare path is not read from the
  // disk.
  for (const auto& address : {web.Address() + "/gone.html", ThePaths().cache + "/web/news.html"}) {
    EXPECT_EQ(shown(address), address);
  }
  announce().OpenWeb(web.Address() + "/news.html");
  announce().CloseWeb();  // while it loads
  // These frames give a late answer time to arrive after its window has gone.
  Frames(5);
}

// Text without tags is returned untouched, double spaces and line breaks included, whereas a page
// has its white space folded and gets new lines from its tags. Titles, styles, comments and
// scripts vanish, and an unclosed script swallows the rest. Character references are decoded in
// decimal and hexadecimal, so &#x41;&#66; becomes AB, but unknown, empty or far too large ones
// stay as written.
TEST(PageWords, AreWhatAReaderSees) {
  const std::pair<const char*, const char*> cases[] = {
      {"two  plain\nlines < three", "two  plain\nlines < three"},
      {"<!DOCTYPE html><TITLE>t</TITLE><style>p{}</style><!-- <p> --><script>a<b</script><b>Ahoy</b>", "Ahoy"},
      {"<p class=x> one\n  two <br/>three</p>", "one two\nthree"},
      {"<i>1 < 2 &amp; &#x41;&#66; &what; &#; &#99999999; &</i>", "1 < 2 & AB &what; &#; &#99999999; &"},
      {"<p>cut</p><script>never closed", "cut"},
      {"cut</", "cut"},
  };
  for (const auto& [page, words] : cases) EXPECT_EQ(PageWords(page), words);
}

TEST_F(Notices, OldSystemsGetMarginsCountedFromTheBottom) {
  TheDevice().system = "Android OS 5";
  announce().OpenWeb("http://127.0.0.1:1/news");
  EXPECT_FALSE(announce().CurWeb()->node.GetBelow<WebView>());
  const auto [top, left, bottom, right] = announce().CurWeb()->ReSize();
  // The order is top, left, bottom, right. Together with the frame in the first test these margins
  // add up to 180 + 920 + 180 = 1280 across and 134 + 516 + 70 = 720 down.
  EXPECT_EQ((std::array{top, left, bottom, right}), (std::array{134, 180, 70, 180}));
  announce().CloseWeb();
}

// The share page turns the screen upright while it is open and acts on addresses with its own
// schemes. Closing it must undo the turn.
TEST_F(Notices, TheSharePageStandsUprightAndSavesPictures) {
  // The bytes are a PNG although the file is called jpg, and the saved copy is compared with them,
  // so the picture has to be stored without being converted.
  const std::string png = Png({1, 1, {1, 2, 3, 255}});
  ASSERT_TRUE(WriteFile(ThePaths().cache + "/web/ship.jpg", png));
  DownloadServer web(ThePaths().cache + "/web");
  announce().OpenWeChatShare(web.Address() + "/share.html");
  auto& view = *announce().node.Get<WebView>();
  Frames(2);
  EXPECT_EQ(TheScreen().orientation, Orientation::Portrait);

  // Data that cannot be decoded still counts as followed: the last percent sign begins no escape,
  // and the braces do not close.
  EXPECT_TRUE(view.Follow("wxshare://data=%7Bbroken%"));
  ExpectError("no picture to share");
  // A path on the device is no picture address, so this ends in the expected error and nothing of
  // that file is saved.
  view.Follow(R"(imageshare://data={"img":"/etc/secret.png"})");
  // The braces and quotes are percent-encoded, and the query holds a slash, so neither the
  // decoding nor the handling of the address may trip over them.
  view.Follow("imageshare://data=%7B%22img%22:%22" + web.Address() + "/ship.jpg?x=/y%22%7D");
  EXPECT_TRUE(Until([&] { return ReadFile(ThePaths().persistent + "/imgToShare.jpg") == png; }, 3000));

  EXPECT_TRUE(view.onCloseRequest());
  Frames(3);
  EXPECT_FALSE(announce().node.Get<WebView>() || TheScreen().mayTurnTo.contains(Orientation::Portrait));
}

// Closing one notice opens the next without further waiting, and a return to the login drops those
// still queued.
TEST_F(Notices, ThoseThatAreDueOpenOneAfterAnother) {
  using enum GameEnterNoticeType;
  const auto enter = [&] { Greet({PlayerReturn, FullScreenAds, SummerActivity}); };
  GivenSamples();
  // Both flags are needed for the sign-in page: the player has come back and has not collected the
  // reward yet.
  Root().login.isReturnPlayer = Root().login.isNotGotReturnSignReward = true;
  Root().SetActivityOpenState(msg::KeyValueEnum::SummerActivity, true);
  enter();
  // The first notice comes about a second after the queue is opened: there is none at 0.9 seconds
  // and one at 1.1.
  Advance(0.9);
  EXPECT_EQ(Current(), "");
  Advance(0.2);
  EXPECT_EQ(Current(), "PlayerReturnSignInTempPage");
  PageManager::Instance().CurrentPage()->Close();
  EXPECT_EQ(Current(), "SummerActivity/SummerActivityLoginPopupPage");
  PageManager::Instance().CurrentPage()->Close();

  enter();
  notices().OnReset();  // back to the login
  Root().login.isReturnPlayer = false;
  enter();  // the summer's was shown today
  Advance(4);
  EXPECT_EQ(Current(), "");
}

// A page the player has opened is not covered. The notice stays queued and comes up once that page
// is closed.
TEST_F(Notices, TheyDoNotLieDownOnAnotherPage) {
  GivenSamples();
  Root().SetActivityOpenState(msg::KeyValueEnum::SummerActivity, true);
  OpenPage("AchievementPage");
  Greet({GameEnterNoticeType::SummerActivity});
  Advance(5);
  EXPECT_EQ(Current(), "AchievementPage");
  PageManager::Instance().CurrentPage()->Close();
  Advance(5);
  EXPECT_EQ(Current(), "SummerActivity/SummerActivityLoginPopupPage");
}

// Ten seconds pass in all, more than the picture is waited for, while another page is in the way
// for the last eight. The advert must survive this and open after the page is closed.
TEST_F(Notices, TheAdvertsLookAgainOnceTheirPictureIsThere) {
  GivenSamples();
  AdsDataManager::Instance().adsInfos = {std::make_shared<Slow>("fair", heard)};
  Greet({GameEnterNoticeType::FullScreenAds});
  notices().PreLoadAssets();
  Advance(2);
  OpenPage("AchievementPage");
  Advance(8);
  ASSERT_EQ(Current(), "AchievementPage");
  PageManager::Instance().CurrentPage()->Close();
  Advance(5);
  EXPECT_EQ(Current(), "GameEnterNoticePage");
}

TEST_F(Notices, TheyWaitForATutorialAndTheAdvertsForTheirFirstPicture) {
  AdsDataManager::Instance().adsInfos = {std::make_shared<Slow>("fair", heard)};
  Root().SetActivityOpenState(msg::KeyValueEnum::SummerActivity, true);
  {
    // The ten seconds under the tutorial count towards neither wait, as both begin when this scope
    // ends.
    const Tutorial tutorial;
    Greet({GameEnterNoticeType::FullScreenAds, GameEnterNoticeType::SummerActivity});
    notices().PreLoadAssets();
    Advance(10);
  }
  Advance(8.8);  // four seconds for the player, five at most for the picture
  EXPECT_EQ(Current(), "");
  // The limits add up to nine seconds, so nothing is open after 8.8 and the advert is there at
  // 9.2, even though its picture is not.
  Advance(0.4);
  ASSERT_EQ(Current(), "GameEnterNoticePage");
  Press("closeBtns/close");
  EXPECT_EQ(Current(), "SummerActivity/SummerActivityLoginPopupPage");
  PageManager::Instance().CurrentPage()->Close();

  // This advert does answer its preload, so the page opens after about a second instead of waiting
  // out the limit.
  AdsDataManager::Instance().adsInfos = {std::make_shared<Advert>("fair", heard)};
  Greet({GameEnterNoticeType::FullScreenAds});
  notices().PreLoadAssets();
  Advance(1.2);
  EXPECT_EQ(Current(), "GameEnterNoticePage");
}

// The end of a task starts a wait of about four seconds, and a new task within it starts the wait
// again. After each Reset three seconds are too few, and the further 1.2 at the end make 4.2. The
// event sent during the task must not open a notice early either.
TEST_F(Notices, TheyWaitWhileATaskIsBeingDone) {
  auto& task = TaskAutomationManager::Instance();
  Root().SetActivityOpenState(msg::KeyValueEnum::SummerActivity, true);
  Greet({GameEnterNoticeType::SummerActivity});
  for (int i = 0; i < 2; ++i) {  // the next one is begun soon after the first
    task.AutoCompletionState = TaskAutoCompletionState::WaitForUnionTask;
    task.PauseTaskAutoCompletion();
    Advance(10);
    EventManager::TriggerEvent(CommonEvent::On_SwitchNotice);  // as a look at the welfare centre ends
    task.Reset();
    Advance(3);
    EXPECT_EQ(Current(), "");
  }
  Advance(1.2);
  EXPECT_EQ(Current(), "SummerActivity/SummerActivityLoginPopupPage");
}

// A chapter without a schedule counts as a story not yet begun and blocks the notices. Once a
// schedule is set, they go on by themselves.
TEST_F(Notices, TheyWaitForTheFirstTaskOfTheStory) {
  Root().SetActivityOpenState(msg::KeyValueEnum::SummerActivity, true);
  Greet({GameEnterNoticeType::SummerActivity});
  TaskData::Instance().chapterInfo = msg::SCTaskChapterInfo{.chapterId = 1};
  Advance(10);
  EXPECT_EQ(Current(), "");
  TaskData::Instance().chapterInfo = msg::SCTaskChapterInfo{.chapterId = 1, .chapterSchedule = 33};
  Advance(5);
  EXPECT_EQ(Current(), "SummerActivity/SummerActivityLoginPopupPage");
}

TEST_F(Notices, TheWelfareCentreOpensOnceADay) {
  GivenRows(tableSwitchConditionDao, {{.switchName = "Welfare", .isShow = 1}});
  Data<ActivityDataRecord>().MonthLogin_SignIn = true;
  // Tells whether the centre opened, and closes it again so that the next attempt does not find
  // the old page. The monthly sign-in is expected as its first tab because that is the activity
  // marked as open above.
  const auto opens = [&] {
    Greet({GameEnterNoticeType::Welfare});
    Advance(1.1);
    Page* page = PageManager::Instance().FindPage("ActivityWelfarePage");
    if (!page) return false;
    EXPECT_EQ(page->Param<ActivityWelfareParam>().openType, msg::ActivityType::MonthlySignIn);
    page->Close();
    return true;
  };
  // The table row alone is not enough, since the state of the switch has yet to come from the
  // server.
  EXPECT_FALSE(opens());  // the feature is closed
  SwitchManager::Instance().SCGetSwitchStatesFunc(
      {.states = {msg::SwitchState{.name = "Welfare", .state = 1, .forceSwitch = 1}}});
  EXPECT_TRUE(opens());
  EXPECT_FALSE(opens());
  // One frame that lasts a whole day carries the clock into the next one, where the centre may
  // open again.
  Frames(1, 24 * 3600);
  EXPECT_TRUE(opens());
}

TEST_F(Notices, AdvertsAreShownInOrderAndCanBeSwitchedOffForToday) {
  const AdsList adverts{std::make_shared<Advert>("fair", heard), std::make_shared<Advert>("regatta", heard)};
  notices().PreLoadData(adverts, 0);
  // Waiting for the second picture shows that preloading from index 0 goes beyond the first
  // advert.
  ASSERT_TRUE(Until([] { return AssetManager::Instance().IsAssetLoaded("UIPicture/AdsImage/regatta"); }));
  OpenPage("GameEnterNoticePage", GameTenterNoticePageParam{adverts});
  Frames(1);
  Draw("Advert");
  // Closing the first advert brings up the second, so the press on goto is heard by regatta alone.
  Press("closeBtns/close");
  Press("gotoBtns/goto");
  EXPECT_EQ(heard, "regatta:go ");
  Press("showNoticeToggle");
  Press("closeBtns/close");
  Frames(1);
  // The toggle takes effect when the last advert is closed: the page is gone, the adverts are off
  // for today and, as checked next, the picture is released.
  EXPECT_FALSE(PageManager::Instance().CurrentPage() || notices().CheckOpenFullScreenAds());
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("UIPicture/AdsImage/regatta"));
  Frames(1, 24 * 3600);
  EXPECT_TRUE(notices().CheckOpenFullScreenAds());
}

// Question 3 has the highest priority but seven options, more than the window can show. It is
// reported and skipped and must not block the others, so 2 comes before 1 by priority although 1
// was sent first.
TEST_F(Notices, TheMostUrgentForcedQuestionComesFirst) {
  ForceWindowManager::Instance().Listen();
  ExpectError("cannot be shown");
  for (const auto& question : {Question(1, 1), Question(2, 5), Question(3, 9, 7)}) server.Push(question);
  for (const int id : {2, 1}) {
    Frames(2);
    EXPECT_THAT(Texts(), Contains(fmt::format("Question {}", id)));
    // The second button stands for the option at index 1, so the answers are 21 and then 11.
    Press("Btns/Btn2");
    Frames(1);
    EXPECT_EQ(server.Last<msg::CSCheckWindowOption>()->optionId, 10 * id + 1);
  }
  EXPECT_FALSE(Find("MessageBoxWindowMultiOpts"));

  server.Push(Question(4, 1));
  Frames(2);
  // The end of the session must take away a question that is still waiting for its answer.
  LoginData::EndSession();
  Frames(1);
  EXPECT_TRUE(Texts().empty());
}

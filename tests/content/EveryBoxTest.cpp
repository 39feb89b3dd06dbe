/*
 * Shows boxes, tips, masks and loading screens one after another and compares what is held before
 * and after. Held takes a snapshot as a set of text lines, and ExpectNothingLeft runs a pair of
 * show and end functions twice around it. The tests supply those pairs: the first for the screens
 * that have their own instance, the second for what MessageBoxManager makes. Setup that should
 * outlast a box belongs outside the pair.
 */
#include "assets/AssetManager.h"
#include "base/Text.h"
#include "data/Events.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/ChessFightResultTip.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/explore.h"
#include "protocol/system.h"
#include "startup/loading/CountDown.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/notices/AnnounceManager.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/boxes/MessageBoxWindowMultiOpts.h"
#include "ui/boxes/ReadyFightWindow.h"
#include "ui/marquee/MarqueeMessage.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/QXPage.h"

// Every box of the game comes and goes without an error, and leaves nothing behind. With PICTURES set to a
// folder each is drawn there, for people to look at.
namespace {
using Boxes = MessageBoxManager;

struct EveryBox : Paged {
  void SetUp() override {
    GivenTables();
    Paged::SetUp();
  }

  // Nodes, listeners, and a line for each asset with its references.
  static std::set<std::string> Held() {
    // The counts are stored as text beside the asset lines, so that a failed comparison prints
    // which of them differs.
    std::set<std::string> held{fmt::format("{} nodes", Node::Count()),
                               fmt::format("{} listeners", EventManager::ListenerCount())};
    // LogAllBundlesInfos hands nothing back but writes a log, so an observer collects its lines.
    // The observer refers to the local set and must be removed before the function returns.
    const int observer = Log::AddObserver([&](Log::Kind, const std::string& report) {
      for (const auto line : text::Lines(report)) {
        // The whole line is kept, so an asset that stays loaded with one reference more than
        // before also counts as a difference.
        if (line.contains(" asset:")) held.emplace(line);
      }
    });
    AssetManager::Instance().LogAllBundlesInfos();
    Log::RemoveObserver(observer);
    return held;
  }

  // The first time also makes the managers that it needs, which stay.
  void ExpectNothingLeft(const std::string& name, const std::function<void()>& show, const std::function<void()>& end) {
    SCOPED_TRACE(name);
    // Overwritten in the second round, so the final comparison is with the state after the first
    // round. A manager made in round one is in both snapshots, while a node leaked per round is in
    // the last one only.
    std::set<std::string> before;
    for (int time = 0; time < 2; ++time) {
      before = Held();
      show();
      Frames(3);
      if (time == 1) Draw(PageClassName(name));
      end();
      // Runs after the entry's own end function, so checks on what that function closes have to be
      // made inside it.
      Boxes::Clear();
      Frames(3);
    }
    EXPECT_EQ(Held(), before);
  }
};
}

TEST_F(EveryBox, WhatLiesAboveThePagesLeavesNothing) {
  // Loads the panel's template, copies it below the canvas and returns the instance. This takes
  // one reference to the asset on each call.
  const auto loading = [] {
    Copy(*AssetManager::Instance().LoadAssetImmediately<Template>(LoadingPanel::TemplatePath),
         Find("/GameMain/Canvas"));
    return LoadingPanel::Instance();
  };
  // Destroying the panel does not settle the explicit load above, so the asset is unloaded here as
  // well. Without that its line in Held would differ.
  const auto endLoading = [] {
    LoadingPanel::Instance()->DestroyInstance();
    AssetManager::Instance().UnloadAsset(LoadingPanel::TemplatePath);
  };
  // The match data is filled outside the pair, so it is not taken for something that the loading
  // screen left. The six players and their progress must be there before ShowFightLoading is
  // called for AutoChess.
  auto& match = AutoChessManager::Ins().cacheData;
  for (int64_t guid = 1; guid <= 6; ++guid) {
    match.UpdatePlayerInfo({.guid = guid, .nickname = "Marlin"});
    match.GetPlayerData(guid)->loadingProgress = msg::AutoChessLoadingProgress{.progress = 0.6};
  }
  ExpectNothingLeft("Loading", [&] { loading()->ShowLoading(); }, endLoading);
  ExpectNothingLeft("ChessLoading", [&] { loading()->ShowFightLoading("", msg::RoomType::AutoChess); }, endLoading);
  const CountdownArgs chest{
      .type = msg::CountDownType::OPEN_CHEST, .timeMillis = 200, .customLevelText = "Lv. 3", .customExpText = "+20"};
  ExpectNothingLeft("CountDown", [&] { CountDown::Instance()->Begin(chest); }, &CountDown::DestoryInstance);
  auto& announce = AnnounceManager::Instance();
  ExpectNothingLeft("Announce", [&] { announce.OpenWeb("about:news"); }, [&] { announce.CloseWeb(); });
}

TEST_F(EveryBox, GivesBackWhatItTook) {
  using Name = Boxes::MessageBoxType;
  const std::string title = "Harbour master", words = "The tide is turning. Do you want to set sail now?";
  for (const char* name : {Name::MessageBox, Name::NetMessageBox, Name::NetErrorBox, Name::TeamRequestMessageBox,
                           Name::TeamConfirmMessageBox, Name::RescueRequestBox, Name::CharacterBiographyBox,
                           Name::PrisonOutBox, Name::MessageBoxWindowWithIcon, Name::WeChatShareBox}) {
    // The same title, words and two buttons go to each of these types, so just the name decides
    // which box is made.
    const MessageBox box{
        .name = name, .title = title, .content = words, .boxType = BoxType::TwoButtom, .isOpenClose = true};
    // The creation is checked too, since a box that never appeared would leave nothing and pass.
    ExpectNothingLeft(name, [&] { EXPECT_TRUE(Boxes::CreateMessageBox(box)); }, [&] { Boxes::CloseMesasgeBox(name); });
  }

  // Open adds a listener on purpose. If closing the window did not remove it, the listener count
  // in Held would be one higher.
  struct Duel : UIReadyFightBaseController {
    void Open() override {
      InitInfo("Duel", "Ready", {"a", "Marlin", 1, false}, {"b", "Coral", 2, true});
      UpdateTime("30");
      On(CommonEvent::ON_PlayerLevelUp, [] {});
    }
  };
  const msg::ItemBase gold{.type = msg::ItemBaseType::COIN1, .num = 50};
  // The functions capture by reference and run in the loop below, so title, words and gold have to
  // live until then.
  const std::pair<const char*, std::function<void()>> boxes[] = {
      {"Input",
       [&] {
         Boxes::CreateMessageBoxEx({.title = title,
                                    .content = "What is her name?",
                                    .tip = "Gull",
                                    .subType = BoxSubType::Input,
                                    .charsNumberLimit = 12});
       }},
      {"Options", [&] { Boxes::CreateMultiOptBoxWindow()->Init(title, words, {}, {{"Now", 1}, {"Later", 2}}); }},
      {"Convert", [&] { Boxes::CreateShopConvertMessageBox(title, words, {}, {}); }},
      {"NewModule", [&] { Boxes::CreateMessageBoxWindowNewModule(title, "Captain!", words, {}); }},
      {"Toggle", [&] { Boxes::CreateTogglePromptMessageBox(title, words, "Do not ask again", true, {}); }},
      {"Cost", [&] { Boxes::CreateMessageBoxCostManager(words, {msg::ItemBase(gold), msg::ItemBase(gold)}, {}); }},
      {"Revive", [&] { Boxes::CreateRelifeMessageBox(Name::FieldRelifeBox, "You have fallen.", 30, true, {}); }},
      {"Escort",
       [&] { Boxes::CreateEscortNoticeMessageBox("EscortNoticeBox", "You have been arrested.", 30, true, {}); }},
      {"Ready", [&] { Boxes::GreateReadyFihgtWindow(std::make_shared<Duel>()); }},
      {"Tip", [&] { Tip(words); }},
      {"TitledTip", [&] { Boxes::CreatePopupWordTipHaveTitle(title, words); }},
      {"SystemTip", [&] { Boxes::CreateSystemMessageBox(words); }},
      {"ExploreTip", [&] { Boxes::CreateExploreFightTipEx({.title = "Foes beaten", .content = "1"}); }},
      {"ChessTip", [&] { Boxes::CreateAutoChessResultTip({{"+5", "+0", "+1", "+2", "+0"}, "Round 3"}); }},
      {"Bar", [&] { Boxes::CreateCommonSliderBox("Opening the gate", 1, Boxes::ParentOf(Boxes::Group::Tips)); }},
      {"Marquee",
       [&] {
         // The strip is created empty and gets its message afterwards, so the entry runs a frame
         // of its own before the common ones.
         Node* strip = Boxes::CreateMarqueeMessageBox(Boxes::ParentOf(Boxes::Group::Tips));
         strip->Get<MarqueeMessage>()->RollMessage({.msg = words, .type = msg::SystemMessageType::MARQUEE});
         Frames(1, 5);
       }},
      {"Mask", [&] { Boxes::CreateMask("SocketConnectMask"); }},
  };
  for (const auto& [name, show] : boxes) {
    // Exactly one box must be loaded, which also proves that the show function made something.
    // Both clearing calls are made because an entry may belong to either kind. The count must be 0
    // here already, before Boxes::Clear could hide a leftover.
    ExpectNothingLeft(name, show, [] {
      EXPECT_EQ(Boxes::LoadedCount(), 1u);
      Boxes::ClearNormal();
      Boxes::ClearFata();
      EXPECT_EQ(Boxes::LoadedCount(), 0u);
    });
  }
}

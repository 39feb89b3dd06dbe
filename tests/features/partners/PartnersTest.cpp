/*
 * Plays the partner page against the local server with the sample data. Tests enter through
 * PartnerData, tap what is shown, and then compare the texts on the page, the last message the
 * server got and the fields of PartnerData. That singleton is the state shared by page and pushed
 * messages, so a few tests change it directly. Enter() has to come before any tap on the page, and
 * ShowTasks() after it.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/InputField.h"
#include "features/friends/FriendData.h"
#include "features/partners/Events.h"
#include "features/partners/PartnerData.h"
#include "features/partners/PartnerTacitDescribePage.h"
#include "features/partners/tasks/PartnerTaskNetwork.h"
#include "features/rewards/GetPage.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/InScene.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/World.h"
#include "tables/TableConfig.h"
#include "tables/TablePartnerLevel.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

struct PartnersTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    AudioTool::Instance().InitAudio();
  }
  // Nothing opens the page here directly: it comes up when the server has answered the entry,
  // which the four frames leave time for.
  void Enter() {
    Data().Enter();
    Frames(4);
  }
  void ShowTasks() {
    Tap("tabArray/1");
    Advance(3);  // the cards fly in
  }
  static PartnerData& Data() { return PartnerData::Instance(); }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
};

TEST_F(PartnersTest, WhoLeadsSeesThemWritesToThemAndParts) {
  Enter();
  KeepPicture("partners");
  EXPECT_EQ(TextOf("partnerNum"), "3/5");
  EXPECT_TRUE(FindShown("infoPage/leaderIcon"));
  EXPECT_THAT(TextOf("messageBoard"),
              testing::StartsWith("<color=#452D0FFF>" + std::string(sample::Other(4).nickName)));

  Tap("writeBtn");
  // An empty message is not sent, and the input stays open, so the next lines can type into it
  // without another tap on writeBtn.
  Tap("confirmBtn");
  EXPECT_FALSE(server.Last<msg::CSPartnerLeaveMessage>());
  FindShown("inputField")->Get<InputField>()->SetText(std::string(TableConfig::partnerLeaveMessageLenth + 5, 'a'));
  Frames(2);
  Tap("confirmBtn");
  // The five letters too many are cut off instead of the message being refused. An 'a' is one
  // byte, so size() equals the number of letters here.
  EXPECT_EQ(server.Last<msg::CSPartnerLeaveMessage>()->leaveMessage.size(), TableConfig::partnerLeaveMessageLenth);
  EXPECT_THAT(TextOf("messageBoard"), HasSubstr("aaa"));

  Tap("writeBtn");
  std::string parrots;
  // A parrot takes four bytes in UTF-8 but counts as two characters, so half of them fit. With a
  // limit of 30, say, 30 parrots are 120 bytes, and 15 of them, 60 bytes, stay. The check needs an
  // even limit, or half the bytes would end inside a parrot.
  for (int i = 0; i < TableConfig::partnerLeaveMessageLenth; ++i) parrots += "🦜";
  FindShown("inputField")->Get<InputField>()->SetText(parrots);
  Frames(2);
  EXPECT_EQ(FindShown("inputField")->Get<InputField>()->GetText().size(), parrots.size() / 2);  // they count twice
  ClosePage("PartnerMassagePage");

  Tap("infoPage/btn");
  // Parting asks first. After the yes the page closes by itself and the group id goes back to 0.
  Tap("BtnOK");
  EXPECT_FALSE(IsOpen("PartnerPage"));
  EXPECT_EQ(Data().partnerGroupId, 0);
}

TEST_F(PartnersTest, AClaimedTaskFillsTheBarOnceItsGiftsWereSeen) {
  Enter();
  ShowTasks();
  KeepPicture("partners_tasks");
  const int before = Data().partnerExp;
  EXPECT_EQ(TextOf("sliderText"), fmt::format("{}/200", before));
  Tap("taskContent/getAward");
  Advance(2.5);
  KeepPicture("partners_claimed");
  // The claim is through, but the gifts still cover the page, so the bar must keep the old number
  // until they are dismissed.
  EXPECT_EQ(TextOf("bottom/sliderText"), fmt::format("{}/200", before));
  // A press near the corner of the screen, beside the gifts, closes their page. Only then do the
  // 20 points arrive in the bar.
  Press(Vec2{20, 20});
  Advance(1);
  EXPECT_FALSE(IsOpen("ActivityGetPage"));
  EXPECT_EQ(TextOf("bottom/sliderText"), fmt::format("{}/200", before + 20));
  EXPECT_EQ(PartnerTaskNetwork::Instance().taskListData.front().state, PartnerTaskItemState::UnGet);  // another one

  Tap("taskContent/detail");
  KeepPicture("partners_task");
  EXPECT_TRUE(FindShown("taskDetail"));
}

TEST_F(PartnersTest, TheBarPassesLevelsOfAnyLengthAndCelebratesANewOneOnce) {
  Enter();
  // The bar runs from level 2 through the whole of level 3 to 12 points in level 4. A level this
  // short must not be skipped or stop the run.
  tablePartnerLevelDao.GetById(3)->upgradeExp = 50;  // less than a step
  // The preference is kept per player and holds the highest level celebrated so far. It goes from
  // 2 to 4 here, so the same level is not celebrated again.
  const std::string key = fmt::format("PartnerTacitLevel{}", Me().playerId);
  EXPECT_EQ(ThePreferences().Int(key), 2);
  EventManager::TriggerEvent(CommonEvent::PARTNER_TASK_REFRESH_SLIDER, 4, 12);
  Advance(6);
  EXPECT_EQ(TextOf("levelText"), "Lv.4");
  EXPECT_EQ(TextOf("sliderText"), "12/400");
  EXPECT_EQ(ThePreferences().Int(key), 4);
  // The first pair lies far above the last level and only has to be survived. The second is
  // negative and has to end at the lowest values, which the check after the loop reads.
  for (const auto& [level, exp] : {std::pair{1'000'000'000, 2'000'000'000}, {-5, -7}}) {  // whatever the server says
    EventManager::TriggerEvent(CommonEvent::PARTNER_BOTTOM_REFRESH_UN_EFFECT, level, exp);
    Frames(2);
  }
  EXPECT_EQ(TextOf("sliderText"), "0/100");
}

TEST_F(PartnersTest, ALevelsGiftIsClaimedOnceAndAskedForAnewEachTime) {
  Enter();
  // Seven items must be there at both openings. Items left over from the first one would make it
  // fourteen.
  for (int i = 0; i < 2; ++i) {
    Tap("bottomButton");
    const auto& page = *PageManager::Instance().FindPage("PartnerTacitDescribePage");
    EXPECT_EQ(page.node.GetAllBelow<PartnerTacitDescribeItem>().size(), 7);
    ClosePage("PartnerTacitDescribePage");
    Frames(2);
  }
  Tap("bottomButton");
  Tap("PartnerTacitDescribePage/loopItem");
  KeepPicture("partners_levels");
  Tap("PartnerTacitDescribePage/rewardBtn");
  // The level in the request is that of the item tapped before, so the choice has to reach the
  // button.
  EXPECT_EQ(server.Last<msg::CSGetOrInitPartnerReward>()->level, 2);
  EXPECT_FALSE(FindShown("PartnerTacitDescribePage/rewardBtn"));
  EXPECT_TRUE(FindShown("PartnerTacitDescribePage/rewardGetted"));
}

TEST_F(PartnersTest, OnlyWhoCanComeIsInvited) {
  Enter();
  const auto other = [](int64_t id, bool isOnline, bool leads) {
    return msg::FriendPartnerInfo{.playerId = id, .playerName = "Somebody", .onlineState = isOnline, .isLeader = leads};
  };
  const int64_t member = sample::Other(0).playerId;
  // Of the three, 71 is offline, 72 is online and leads, and the last is already in the group. A
  // list that was pushed without being asked for must not open the page.
  Push(msg::SCGetFriendPartner{{other(71, false, false), other(72, true, true), other(member, true, false)}});
  EXPECT_FALSE(IsOpen("ParnterFriendListPage"));
  Tap("inviteBtn");
  KeepPicture("partners_invite");
  ASSERT_TRUE(IsOpen("ParnterFriendListPage"));
  Tap("invitePartner");
  EXPECT_TRUE(FindShown("getEff"));
  EXPECT_TRUE(server.Last<msg::CSInvitePartner>());

  Data().partnerLeaderId = member;  // now another one leads
  // Clears what the first tap had sent, or an old request for the friends would be taken for a new
  // one.
  server.Forget();
  ClosePage("ParnterFriendListPage");
  Tap("inviteBtn");
  EXPECT_FALSE(server.Last<msg::CSGetFriendPartner>());
}

TEST_F(PartnersTest, WhoIsInvitedTwiceComesOnce) {
  GivenScene(InScene::town);
  Enter();
  // Both calls name the same player, so the count goes from 3 to 4 and not to 5.
  for (int i = 0; i < 2; ++i) Data().BecomePartner(sample::Other(1).playerId);
  Advance(4);
  // The local server's world has to move on a step before the new partner is in the group.
  sample::WorldOf(server).Step();
  Frames(4);
  EXPECT_EQ(TextOf("partnerNum"), "4/5");
}

TEST_F(PartnersTest, InvitationsWaitUntilTheyAreAnswered) {
  const auto invite = [](int64_t id, int64_t from) {
    return msg::SCInvitePartner{msg::PartnerInviteInfo{id, Me().playerId, from, "Nell"}};
  };
  // The samples bring one invitation. The two pushed below come from the same player 71 and count
  // as one, which makes two.
  ASSERT_EQ(Data().partnerInviteInfos.size(), 1);
  Push(invite(5, 71));
  Push(invite(6, 71));  // asks again
  EXPECT_EQ(Data().partnerInviteInfos.size(), 2);
  OpenPage("PartnerInviteMessagePage");
  Frames(2);
  KeepPicture("partners_invitations");
  Tap("no");
  // The first answer deals with one invitation, so the page stays for the other. The second answer
  // leaves none, and page and icon both go.
  EXPECT_TRUE(IsOpen("PartnerInviteMessagePage"));
  Tap("yes");
  EXPECT_FALSE(IsOpen("PartnerInviteMessagePage"));
  EXPECT_EQ(server.Last<msg::CSConfirmInvitePartner>()->confirmState, 1);
  EXPECT_FALSE(Data().IsShowIcon());
}

TEST_F(PartnersTest, AnEntryThatWasRefusedOpensNoPageLater) {
  bool isReady = false;
  // The flag is captured by reference, so the same answer refuses first and lets the player in
  // later.
  server.Answer([&](const msg::CSEnterPartner&) {
    if (!isReady) throw Refusal{"Not now."};
    return msg::SCEnterPartner{.partnerId = 8};
  });
  Enter();
  isReady = true;
  // This push makes the data enter again, and this time it succeeds. The group id must arrive, but
  // the wish to see the page ended with the refusal.
  Push(msg::SCPartnerLeaveToOther{});
  Frames(3);
  EXPECT_EQ(Data().partnerGroupId, 8);
  EXPECT_FALSE(IsOpen("PartnerPage"));
}
}

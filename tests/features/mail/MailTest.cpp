/*
 * Reads, collects, deletes and receives mail on the mail tab of the friends page, and checks the
 * order and wording that MailData gives it. The page tests choose a row, press the buttons of the
 * detail view and compare the client's mailbox with the messages exchanged. A pushed list replaces
 * the whole mailbox, which lets a test begin with a few mails of its own.
 */
#include "features/mail/MailData.h"

#include "data/red_points/RedPointTips.h"
#include "features/friends/FriendPageParam.h"
#include "features/mail/MailSVContent.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Mails.h"

namespace {
using testing::ElementsAre;
using testing::SizeIs;
using enum msg::MailStatus;

struct Mailbox : CaptainTest {
  static MailData& Box() { return MailData::GetMailData(); }
  void OpenMail() {
    Open("UIFriendPage", FriendPageParam{.friendPageType = FriendPageType::Email});
    Frames(3);
  }
  // Rows count from 0 at the top, and the place is checked against the rows there are before it is
  // used.
  void Choose(size_t place) {
    const auto rows = FindShown("SVContent")->GetAllBelow<MailSVContent>();
    ASSERT_GT(rows.size(), place);
    Press(*rows[place]->node.GetBelow<Button>());
    Frames(3);
  }
};

TEST_F(Mailbox, AMailIsReadAndItsGiftsAreTaken) {
  OpenMail();
  KeepPicture("mail");
  EXPECT_FALSE(FindShown("MailDetailObj"));
  Choose(0);
  KeepPicture("mail_open");
  EXPECT_EQ(server.Last<msg::SCReadMail>()->mailId, 1);
  EXPECT_EQ(TextOf("MailDetailObj/Title"), "Welcome aboard");
  Tap("MailDetailObj/ReceiveBtn");
  EXPECT_EQ(Box().GetMailInfoByMailId(1)->status, MAIL_ITEMGATHERED);
  Advance(0.5);
  Tap("MailDetailObj/DeleteBtn");
  EXPECT_FALSE(Box().GetMailInfoByMailId(1));
  EXPECT_EQ(TextOf("MailDetailObj/Title"), "Your share of the catch") << "the first that is left";
  EXPECT_TRUE(RedPoints().IsMsgContainsValue(msg::RedPointType::NEW_MAIL)) << "another one is unread";
}

TEST_F(Mailbox, AllGiftsAreTakenAndWhatIsDoneWithGoes) {
  OpenMail();
  Tap("TakeAllBtn");
  // One request names the mails whose gifts are to be taken, and deleting afterwards leaves the
  // single mail that nobody has opened.
  EXPECT_THAT(server.Last<msg::CSGetMailItemsAll>()->mailId, ElementsAre(1, 2, 4));
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(3);
  EXPECT_FALSE(FindShown("TakeAllBtn"));
  Tap("DelateBtn");
  Tap("MessageBoxWindow/Btns/BtnOK");
  Advance(1);
  EXPECT_EQ(Box().GetMailCount(), 1) << "nobody has opened that one";
  Tap("DelateBtn");
  EXPECT_THAT(Tips(), testing::Contains("No mail is done with yet"));
}

TEST_F(Mailbox, APrizeArrivesWhileTheMailboxIsOpen) {
  OpenMail();
  const int before = Box().GetMailCount();
  // The mail is put in at the server's side, and the open page has to show it as its first row
  // without being opened again.
  server.Shared<sample::Post>().deliver({.title = "A prize", .itemBases = sample::Rewards()});
  Frames(3);
  EXPECT_EQ(Box().GetMailCount(), before + 1);
  Choose(0);
  EXPECT_EQ(TextOf("MailDetailObj/Title"), "A prize");
  Tap("MailDetailObj/ReceiveBtn");
  // The server gave the mail its id, so the test learns it from the request.
  EXPECT_EQ(Box().GetMailInfoByMailId(server.Last<msg::CSGetMailItems>()->mailId)->status, MAIL_ITEMGATHERED);
}

TEST_F(Mailbox, SomeCanBeHeard) {
  AudioTool::Instance().InitAudio();
  CommonAudioManager::Instance().Init();
  OpenMail();
  Push(msg::SCGetMailList{{msg::CommonMailInfo{.id = 9, .title = "A song", .mailAudo = "shanty"}}});
  Choose(0);
  Tap("PlayAudioBtn");
  // Choosing the row again and closing the page both happen after the song was started. There is
  // nothing to compare; the test passes when these steps run through.
  Choose(0);
  ClosePage("UIFriendPage");
  Frames(3);
}

TEST_F(Mailbox, AButtonThatRestsWakesUpWhileItIsHidden) {
  OpenMail();
  // The page and its button stay the same through both rounds. Deleting the one mail hides the
  // button just after its press, so the second round works only if it has become ready again while
  // hidden.
  for (const int64_t id : {8, 9}) {
    Push(msg::SCGetMailList{{msg::CommonMailInfo{.id = id, .status = MAIL_READ, .title = "A note"}}});
    Choose(0);
    Tap("MailDetailObj/DeleteBtn");
    EXPECT_EQ(server.Last<msg::CSDeleteMail>()->mailId, id);
    EXPECT_FALSE(FindShown("MailDetailObj")) << "it was the only one";
    Advance(0.5);
  }
}

TEST_F(Mailbox, NewOnesComeFirstAndOnce) {
  const auto mail = [](int64_t id, msg::MailStatus status, int64_t time) {
    return msg::CommonMailInfo{.id = id, .status = status, .title = "<b>x", .sendTime = time, .senderPlayerId = id % 2};
  };
  Push(msg::SCGetMailList{{mail(1, MAIL_READ, 20), mail(2, MAIL_READ, 30), mail(3, MAIL_SEALED, 10)}});
  for (int i = 0; i < 2; ++i) Push(msg::SCUpdateMail{mail(4, MAIL_SEALED, 15)});
  // Sealed mails come before read ones, and within each group the later sendTime leads: 15 before
  // 10, then 30 before 20. Mail 4 was sent twice but is listed once.
  EXPECT_THAT(Each(Box().MailDataInfo, &msg::CommonMailInfo::id), ElementsAre(4, 3, 2, 1));
  // The sender is id % 2, so mail 1 has a sender and mail 2 has 0. A player's opening bracket is
  // replaced so that it cannot act as markup, while the title without a player keeps its own.
  EXPECT_EQ(Box().GetMailInfoByMailId(1)->title, "‹b>x") << "a player wrote it";
  EXPECT_EQ(Box().GetMailInfoByMailId(2)->title, "<b>x");
}

TEST_F(Mailbox, TellsHowLongAMailStays) {
  constexpr int64_t minute = 60'000, hour = 60 * minute;
  // More than a day is given in full days, so 36 hours make 1. Up to and including 24 hours, one
  // is added to the full hours: 24 gives 25, 90 minutes give 2 and 30 minutes give 1. A mail
  // without a limit gets no text.
  const std::pair<int64_t, const char*> cases[] = {
      {36 * hour, "1 d left"}, {24 * hour, "25 h left"}, {90 * minute, "2 h left"}, {30 * minute, "1 h left"}, {0, ""}};
  for (const auto& [left, text] : cases) {
    EXPECT_EQ(MailData::CountdownTimeString({.sendTime = ServerTimerTool::CurrentUTCJavaTime(), .mailTiming = left}),
              text);
  }
}
}

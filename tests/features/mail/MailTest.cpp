#include "features/mail/MailData.h"

#include "features/player/CaptainTest.h"
#include "framework/time/ServerTimerTool.h"

namespace {
using testing::ElementsAre;
using enum msg::MailStatus;

struct Mailbox : CaptainTest {
  static MailData& Box() { return MailData::GetMailData(); }
};

TEST_F(Mailbox, NewOnesComeFirstAndOnce) {
  const auto mail = [](int64_t id, msg::MailStatus status, int64_t time) {
    return msg::CommonMailInfo{.id = id, .status = status, .title = "<b>x", .sendTime = time, .senderPlayerId = id % 2};
  };
  Push(msg::SCGetMailList{{mail(1, MAIL_READ, 20), mail(2, MAIL_READ, 30), mail(3, MAIL_SEALED, 10)}});
  for (int i = 0; i < 2; ++i) Push(msg::SCUpdateMail{mail(4, MAIL_SEALED, 15)});
  EXPECT_THAT(Each(Box().MailDataInfo, &msg::CommonMailInfo::id), ElementsAre(4, 3, 2, 1));
  EXPECT_EQ(Box().GetMailInfoByMailId(1)->title, "‹b>x") << "a player wrote it";
  EXPECT_EQ(Box().GetMailInfoByMailId(2)->title, "<b>x");
}

TEST_F(Mailbox, TellsHowLongAMailStays) {
  constexpr int64_t minute = 60'000, hour = 60 * minute;
  const std::pair<int64_t, const char*> cases[] = {{36 * hour, "1 days left"}, {24 * hour, "25 h left"},
                                                   {90 * minute, "2 h left"}, {30 * minute, "1 h left"}, {0, ""}};
  for (const auto& [left, text] : cases) {
    EXPECT_EQ(MailData::CountdownTimeString({.sendTime = ServerTimerTool::CurrentUTCJavaTime(), .mailTiming = left}), text);
  }
}
}

#include "base/Find.h"
#include "local_servers/SampleMails.h"
#include "local_servers/SampleReplies.h"
#include "protocol/mail.h"
#include "protocol/system.h"

namespace sample::mails {
using enum msg::MailStatus;
using Mails = std::vector<msg::Ref<msg::CommonMailInfo>>;
constexpr int64_t hour = 3'600'000;

static msg::CommonMailInfo Letter(int64_t id, std::string title, std::string sender, std::string words,
                                  Things gifts = {}, int64_t days = 0, msg::MailStatus status = MAIL_SEALED) {
  return {.id = id,
          .status = status,
          .title = std::move(title),
          .content = std::move(words),
          .sender = std::move(sender),
          .itemBases = std::move(gifts),
          .sendTime = Now() - id * 7 * hour,
          .mailTiming = days * 24 * hour,
          .mailIcon = "mail_letter"};
}

static Mails AtFirst() {
  return {
      Letter(1, "Welcome aboard", "Harbour master Brandt",
             "Captain,\nyour berth at the eastern quay is paid for until the end of the month. Take these few things "
             "with my regards, and keep your parrot away from the customs officer.",
             Rewards(1), 30),
      Letter(2, "Your share of the catch", "The fishing fleet",
             "We had more luck than room. What your hold can carry is yours.", Rewards(2, 2), 7),
      Letter(3, "A storm is coming", "Lookout Nell",
             "Stay in the harbour tonight. The sea is no place for heroes then."),
      Letter(4, "Prize money", "The arena", "Third place, and all your teeth. Well fought!", Rewards(4, 2), 3,
             MAIL_READ),
      Letter(5, "Thank you", "Clerk Odo", "The letters have arrived, and nearly all of them are dry.", Rewards(5, 1), 3,
             MAIL_ITEMGATHERED),
      Letter(6, "Lost hat", "", "A hat with a red feather was found at the well. It waits in the harbour office.", {},
             1, MAIL_READ)};
}

static SampleReplies mailsEntry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& mails = server.Keep("mails", AtFirst());
  const auto remove = [&](const std::vector<int64_t>& ids) {
    std::erase_if(mails, [&](const auto& mail) { return std::ranges::count(ids, mail->id) > 0; });
  };
  const auto open = [&](int64_t id) {
    const auto mail = Find(mails, &msg::CommonMailInfo::id, id);
    if (!mail || mail->status == MAIL_ITEMGATHERED) return false;
    me.Give(mail->itemBases);
    mail->status = MAIL_ITEMGATHERED;
    return true;
  };
  const auto announce = [&server] {
    server.Push(msg::SCRedPoingList{{msg::RedPointInfo{.type = msg::RedPointType::NEW_MAIL, .num = 1}}});
  };
  server.AtLogin(announce);
  server.Shared<Post>().deliver = [=, &mails, &server](msg::CommonMailInfo letter) {
    letter.id = 1 + std::ranges::max(mails, {}, [](const auto& mail) { return int64_t{mail->id}; })->id;
    letter.status = MAIL_SEALED;
    letter.sendTime = Now();
    letter.mailTiming = 30 * 24 * hour;
    letter.mailIcon = "mail_letter";
    mails.push_back(letter);
    server.Push(msg::SCUpdateMail{letter});
    announce();
  };
  server.Answer([&](const msg::CSGetMailList&) {
    msg::SCGetMailList reply;  // with records of their own, as the client changes its own
    for (const auto& mail : mails) reply.mails.emplace_back(msg::CommonMailInfo(*mail));
    return reply;
  });
  server.Answer([&](const msg::SCReadMail& read) {
    const auto mail = Find(mails, &msg::CommonMailInfo::id, read.mailId);
    if (mail && mail->status == MAIL_SEALED) mail->status = MAIL_READ;
  });
  server.Answer(
      [=](const msg::CSGetMailItems& asked) { return msg::SCGetMailItems{asked.mailId, open(asked.mailId)}; });
  server.Answer([=](const msg::CSGetMailItemsAll& asked) {
    return msg::SCGetMailItemsAll{All(asked.mailId, [&](int64_t id) { return open(id); })};
  });
  server.Answer([=](const msg::CSDeleteMail& asked) {
    remove({asked.mailId});
    return msg::SCDeleteMail{asked.mailId};
  });
  server.Answer([=](const msg::CSDeleteMailAll& asked) {
    remove(asked.mailId);
    return msg::SCDeleteMailAll{asked.mailId};
  });
}};
}

/*
 * Runs the player's mailbox: letters are delivered, listed, read, emptied of their gifts and
 * thrown away. The kept list of mails is shared by all handlers, and its letters go from sealed to
 * read to gathered. Other code posts through the deliver function of the shared Post, which
 * numbers and dates a letter, stores it and pushes it to the client. Letters past their time are
 * cleared out at login and whenever the list is asked for.
 */
#include "local_servers/state/Mails.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "protocol/mail.h"
#include "protocol/system.h"

namespace sample::mails {
using enum msg::MailStatus;
using Mails = std::vector<msg::Ref<msg::CommonMailInfo>>;
// In milliseconds, like sendTime and mailTiming.
constexpr int64_t hour = 3'600'000;

// The id also sets the age, seven hours for each step: letter 1 is 7 hours old and letter 6 is 42.
// With days left at 0 the letter has no time limit.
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

static Mails AtFirst(GameServer& server) {
  Mails letters{
      Letter(1, "Welcome aboard", "Harbour master Ilo",
             "Captain,\nyour berth at the eastern quay is paid for until the end of the month. Take these few things "
             "with my regards, and keep your parrot away from the customs officer.",
             Rewards(1), 30),
      Letter(2, "Your share of the catch", "The fishing fleet",
             "We had more luck than room. What your hold can carry is yours.", Rewards(2, 2), 7),
      Letter(3, "A storm is coming", "Lookout Nell",
             "Stay in the harbour tonight. The sea is no place for heroes then.")};
  const Mails earlier = Past(
      server,
      Mails{Letter(4, "Prize money", "The arena", "Third place, and all your teeth. Well fought!", Rewards(4, 2), 3,
                   MAIL_READ),
            Letter(5, "Thank you", "Clerk Odo", "The letters have arrived, and nearly all of them are dry.",
                   Rewards(5, 1), 3, MAIL_ITEMGATHERED),
            Letter(6, "Lost hat", "", "A hat with a red feather was found at the well. It waits in the harbour office.",
                   {}, 3, MAIL_READ)});
  letters.insert(letters.end(), earlier.begin(), earlier.end());
  return letters;
}

// Somebody writes each morning, and knows what is worth doing.
static msg::CommonMailInfo OfToday(int64_t id) {
  static constexpr struct {
    const char *title, *sender, *words;
  } letters[] = {
      {"Ten forms", "Clerk Odo", "They are on my table, and each of them is an errand. I have bought new ink."},
      {"The old fort", "Constable Prigg", "Captains measure themselves there again. Come and move up a place or two."},
      {"Low tide", "Old Pilot Fenn", "Ships that lie in the harbour earn nothing. Send yours out before supper."},
      {"Soup", "Fishwife Marta", "There is some left. Bring the crew, they look thin on the posters."},
  };
  // The day's number picks the letter, so they take turns: day 10 gives 10 % 4 = 2, the one about
  // low tide.
  const auto& letter = letters[static_cast<size_t>(Deeds::Today()) % std::size(letters)];
  return Letter(id, letter.title, letter.sender, letter.words, Rewards(static_cast<int>(id), 2), 7);
}

static int64_t NextId(const Mails& mails) {
  // Numbers up to 6 belong to the letters of AtFirst, so later ones start at 7 even if those are
  // gone. Beyond that it is the highest number present plus one.
  int64_t last = 6;
  for (const auto& mail : mails) last = std::max<int64_t>(last, mail->id);
  return last + 1;
}

static int CountWaiting(const Mails& mails) {
  return static_cast<int>(std::ranges::count_if(mails, [](const auto& mail) {
    // A letter waits while it is unread, or read with gifts still inside. One that was read and
    // has none doesn't count.
    return mail->status == MAIL_SEALED || (mail->status == MAIL_READ && !mail->itemBases.empty());
  }));
}

static void ThrowOldOnesAway(Mails& mails) {
  // A mailTiming of 0 means that the letter stays until the player removes it.
  std::erase_if(mails,
                [](const auto& mail) { return mail->mailTiming > 0 && mail->sendTime + mail->mailTiming <= Now(); });
}

static void ServePost(GameServer& server, Mails& mails) {
  server.EachDay([&] {
    // The list doesn't change between the two calls of NextId, so the number that chose the gifts
    // is also the one deliver gives the letter. The callback looks deliver up when it runs, and it
    // must be set by then.
    if (!IsNew(server)) server.Shared<Post>().deliver(OfToday(NextId(mails)));
  });
  server.AtLogin([&] { ThrowOldOnesAway(mails); });
  server.Shared<RedDots>().of[msg::RedPointType::NEW_MAIL] = [&] { return CountWaiting(mails); };
  // Takes a copy, because number, status, date and icon are overwritten whatever the sender put
  // there.
  server.Shared<Post>().deliver = [&](msg::CommonMailInfo letter) {
    letter.id = NextId(mails);
    letter.status = MAIL_SEALED;
    letter.sendTime = Now();
    // Delivered letters thus always have a limit: thirty days where the sender named none.
    if (letter.mailTiming == 0) letter.mailTiming = 30 * 24 * hour;
    letter.mailIcon = "mail_letter";
    mails.push_back(letter);
    server.Push(msg::SCUpdateMail{letter});
  };
}

static bool Open(Player& me, const Mails& mails, int64_t id) {
  const auto mail = Find(mails, &msg::CommonMailInfo::id, id);
  // An unknown letter, one already emptied and one whose gifts don't fit are all passed over, and
  // a letter is never emptied in part.
  if (!mail || mail->status == MAIL_ITEMGATHERED || !me.HasRoomFor(mail->itemBases)) return false;
  me.Give(mail->itemBases);
  // This status is what keeps the gifts from being handed out twice.
  mail->status = MAIL_ITEMGATHERED;
  return true;
}

static void ServeReading(GameServer& server, Mails& mails) {
  Player& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetMailList&) {
    ThrowOldOnesAway(mails);
    msg::SCGetMailList reply;  // with records of their own, as the client changes its own
    for (const auto& mail : mails) reply.mails.emplace_back(msg::CommonMailInfo(*mail));
    return reply;
  });
  server.Answer([&](const msg::SCReadMail& read) {
    const auto mail = Find(mails, &msg::CommonMailInfo::id, read.mailId);
    // Only a sealed letter changes, or reading one again would turn a gathered letter back to read
    // and its gifts could be taken once more.
    if (mail && mail->status == MAIL_SEALED) mail->status = MAIL_READ;
  });
  const auto open = [&](const std::vector<int64_t>& ids) {
    const auto opened = All(ids, [&](int64_t id) { return Open(me, mails, id); });
    // Refuses only if not one letter could be opened. Otherwise the reply names those that were,
    // and the rest keep their gifts. The single request relies on this when it takes front().
    return opened.empty() ? throw Refusal{"Make room in your bags first."} : opened;
  };
  server.Answer(
      [open](const msg::CSGetMailItems& asked) { return msg::SCGetMailItems{open({asked.mailId}).front(), true}; });
  server.Answer([open](const msg::CSGetMailItemsAll& asked) { return msg::SCGetMailItemsAll{open(asked.mailId)}; });
}

static void ServeThrowingAway(GameServer& server, Mails& mails) {
  // Gifts still inside go with the letter, and unknown numbers are ignored.
  const auto remove = [&](const std::vector<int64_t>& ids) {
    std::erase_if(mails, [&](const auto& mail) { return std::ranges::count(ids, mail->id) > 0; });
  };
  // The helper is captured by value, as the handler outlives this function.
  server.Answer([remove](const msg::CSDeleteMail& asked) {
    remove({asked.mailId});
    return msg::SCDeleteMail{asked.mailId};
  });
  server.Answer([remove](const msg::CSDeleteMailAll& asked) {
    remove(asked.mailId);
    return msg::SCDeleteMailAll{asked.mailId};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& mails = server.Keep("mails", AtFirst(server));
  ServePost(server, mails);
  ServeReading(server, mails);
  ServeThrowingAway(server, mails);
}};
}

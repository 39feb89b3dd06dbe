/*
 * Keeps the player's medals, chat frames, titles and marquees, and lets one of each kind be worn.
 * Medals builds a list from the tables, and Renewed brings a kept list up to date with them and
 * with the clock. What is worn in chat or as a title is copied to the shared Figure by Show, and a
 * marquee is announced by Announce. This happens at login and when something is put on, and Figure
 * is also refreshed after deeds.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Belongings.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/World.h"
#include "protocol/system.h"
#include "protocol/titles.h"
#include "tables/TableMedal.h"
#include "tables/TableMedalChat.h"
#include "tables/TableMedalMarquee.h"
#include "tables/TableMedalTitle.h"

namespace sample::medals {
using enum msg::MedalType;
using enum msg::MedalState;

// The last of each kind is not the player's, and one of the others does not last.
static msg::MedalInfo Medals(int type) {
  msg::MedalInfo info{.medalType = type};
  const auto add = [&](const auto& dao, auto id) {
    for (const auto* row : dao) {
      // The size is read before the row is added, so it is the second one that ends, 50.5 hours
      // from now. Plain medals have no such entry.
      const bool ends = type != MEDAL && info.details.size() == 1;
      info.details.push_back(msg::MedalDetail{
          .id = row->*id, .state = HAVE, .deadTime = ends ? InHours(50.5) : 0, .getTime = InHours(-700)});
    }
  };
  if (type == MEDAL) add(tableMedalDao, &TableMedal::medalId);
  if (type == MEDAL_CHAT) add(tableMedalChatDao, &TableMedalChat::medalChatId);
  if (type == MEDAL_TITLE) add(tableMedalTitleDao, &TableMedalTitle::medalTitleId);
  if (type == MEDAL_MARQUEE) add(tableMedalMarqueeDao, &TableMedalMarquee::medalMarqueeId);
  if (!info.details.empty()) info.details.back() = msg::MedalDetail{.id = info.details.back()->id, .state = NOT_HAVE};
  return info;
}

// A new row is for everybody, and one that is gone is forgotten. What has ended is the player's no more.
static msg::MedalInfo& Renewed(msg::MedalInfo& medals) {
  auto details = Medals(medals.medalType).details;
  for (auto& medal : details) {
    // The kept record wins over the fresh one, or state and end would start over at each renewal.
    if (const auto kept = Find(medals.details, &msg::MedalDetail::id, int{medal->id})) medal = kept;
    // The replacement has no end and isn't EQUIP, so what has run out is also taken off.
    if (medal->deadTime > 0 && medal->deadTime <= Now()) medal = msg::MedalDetail{.id = medal->id, .state = NOT_HAVE};
  }
  medals.details = std::move(details);
  return medals;
}

// Others see it.
static void Show(GameServer& server, int type, int worn) {
  auto& figure = server.Shared<Figure>();
  // The other two kinds have no place in Figure and pass through without effect.
  if (type == MEDAL_CHAT) figure.medalChatId = worn;
  if (type == MEDAL_TITLE) figure.medalTitleId = worn;
}

static int WornOf(const msg::MedalInfo& medals) {
  const auto worn = Find(medals.details, &msg::MedalDetail::state, int{EQUIP});
  // 0 stands for nothing worn.
  return worn ? +worn->id : 0;
}

// Whoever wears one is announced as they put it on, and whenever they come ashore.
static void Announce(GameServer& server, const msg::MedalInfo& medals) {
  const auto* row = tableMedalMarqueeDao.GetById(WornOf(medals));
  if (!row) return;
  constexpr double secondsAshore = 3;
  // The row is captured as a pointer into the table, and the name is read when the message goes
  // out.
  WorldOf(server).Later(secondsAshore, [&server, row] {
    server.Push(msg::SystemMessage{.msg = text::Format(row->pushMessage, PlayerOf(server).info.nickName),
                                   .type = msg::SystemMessageType::MARQUEE_MEDAL,
                                   .style = row->medalMarqueeId});
  });
}

static SampleReplies entry{[](GameServer& server) {
  std::map<int, msg::MedalInfo> atFirst;
  for (const int type : {MEDAL, MEDAL_CHAT, MEDAL_TITLE, MEDAL_MARQUEE}) atFirst[type] = Medals(type);
  auto& all = server.Keep("medals", std::move(atFirst));
  server.Shared<Belongings>().has[Belongings::Medal] = [&](int medalId) {
    // Renewed first, so that a medal which has ended no longer counts as owned.
    const auto medal = Find(Renewed(all[MEDAL]).details, &msg::MedalDetail::id, medalId);
    return medal && medal->state != NOT_HAVE;
  };
  // Handlers take copies of this function, as it is a local of the setup.
  const auto showAll = [&] {
    for (auto& [type, medals] : all) Show(server, type, WornOf(Renewed(medals)));
  };
  server.AfterDeeds(showAll);  // one may have ended
  server.AtLogin([&, showAll] {
    showAll();
    // After showAll, which has taken off a marquee that ended in the meantime.
    Announce(server, all[MEDAL_MARQUEE]);
  });
  server.Answer([&](const msg::CSMedalInfo& asked) { return msg::SCMedalInfo{Renewed(all[asked.medalType])}; });
  server.Answer([&](const msg::CSUseMedal& asked) {
    auto& medals = all[asked.medalType];
    const auto wanted = Find(medals.details, &msg::MedalDetail::id, int{asked.id});
    if (!wanted || wanted->state == NOT_HAVE) throw Refusal{"This medal is not yours yet."};
    // Taking off whatever is worn comes first: WornOf returns the first match and relies on there
    // being one at most. Without isUse the request ends here, with nothing worn.
    for (const auto& medal : medals.details)
      if (medal->state == EQUIP) medal->state = HAVE;
    if (asked.isUse) wanted->state = EQUIP;
    Show(server, asked.medalType, WornOf(medals));
    if (asked.medalType == MEDAL_MARQUEE) Announce(server, medals);
    return msg::SCUseMedal{medals};
  });
}};
}

#include "base/Find.h"
#include "local_servers/SampleReplies.h"

namespace sample::formations {
static msg::SCGetFormationInfo Formations(const Player& me) {
  constexpr size_t count = 5;
  msg::SCGetFormationInfo info{.openedFormationIds = {1, 2}, .formationInfoList = {Formation(me.heroes)}};
  while (info.formationInfoList.size() < count) info.formationInfoList.push_back(Formation({}));
  for (const int id : info.openedFormationIds)
    info.levels.push_back(msg::FormationLevel{.formationId = id, .level = 4});
  for (int place = 0; place < 2; ++place) {  // whom a layout of that level has room for
    const auto& hero = me.heroes.at(count + place);
    info.formationInfoList[0]->assistFormationItems.push_back(
        msg::AssistFormationItem{.heroGuid = hero->guid, .heroId = hero->heroId, .assistPos = place});
  }
  return info;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& formations = server.Shared<msg::SCGetFormationInfo>() = Formations(me);
  server.Answer([&](const msg::CSGetFormationInfo&) {
    msg::SCSyncHeroBaseProp properties;
    for (const auto& hero : me.heroes) properties.heroBasePropInfos.push_back(Properties(*hero));
    server.Push(properties);  // not earlier: the client skips those of heroes that it has not been told of yet
    return formations;
  });
  server.Answer([&](const msg::CSFormationUpdate& change) {
    if (const auto formation = At(formations.formationInfoList, change.formationInfoIndex)) {
      formation->formationId = change.formationId;
      formation->formationItems = change.formationItems;
      formation->assistFormationItems = change.assistFormationItems;
    }
    return msg::SCFormationUpdate{change.formationItems, change.formationId, change.formationInfoIndex,
                                  change.assistFormationItems};
  });
  server.Answer([&](const msg::CSFormationSetCurrentIndex& choice) {
    formations.currentformationInfoIndex = choice.formationInfoIndex;
    return msg::SCFormationSetCurrentIndex{choice.formationInfoIndex, choice.formationType};
  });
}};
}

#pragma once
#include "features/expeditions/HeroSelectors.h"
#include "protocol/expedition.h"
#include "tables/ItemStrings.h"

// There are two expeditions: a newer one stands beside the older. They are played alike, but have messages, tables and
// limits of their own. What the older one's server says is put into the newer one's records, so that both share their
// lists and pages.
struct Expedition {
  using Mission = msg::Ref<msg::NewExpeditionMission>;
  using Missions = std::vector<Mission>;
  using Crew = std::vector<msg::Ref<msg::NewExpeditionHero>>;

  struct Facts {  // of a mission
    std::string_view name, icon, description = {};
    int grade = 0, minutes = 0, slots = 0;
    ItemList alwaysPaid = {}, festivalDrops = {};  // beside what the server has dealt
  };
  struct Limits {  // at an expedition level
    std::string_view levelName;
    int playerLevel = 0, atOnce = 0, aDay = 0;
  };

  const char *page, *missionPage;
  bool showsFinishedFirst;
  std::optional<Facts> (*factsOf)(int missionId);
  std::optional<Limits> (*limitsAt)(int level);
  HeroSelectors (*selectorsFor)(const Heroes& heroes);

  ItemList RewardsOf(const msg::NewExpeditionMission& mission) const;
  ItemList RewardStripOf(const msg::NewExpeditionMission& mission) const;  // the three that a card has room for
  static std::string_view GradeName(int grade);                            // "S" for 1, down to "D"

  static const Expedition older, newer;
};

#pragma once
#include "data/formations/FormationData.h"
#include "features/heroes/views/FormationPokedexHeroInfo.h"

// The growth tabs, in the order of their buttons.
enum class FormationType {
  None = -1,
  Info,
  LevelUp,
  Equipt,
  Skill,
  Interaction,
  Break,
  Train,
  Surpass,
  ExpReturn,
  Promote,
  Awake,
  URIntensify,
  RoguePVE,
  HelpPower
};

// Whose heroes the hero screen shows.
enum class FormationStyle { None = -1, SELF = 1, OTHER, Pokedex, Fixed, Rogue, RoguePokedx };

// While the own formation is shown, the page notes the chosen tab, members and hero here, and comes back to them.
struct UIFormationPageParam {
  FormationStyle style{};
  FormationType type = FormationType::Info;
  int lastSelectHeroId = 0;                                  // the hero to begin with
  BattleORSubMember members = BattleORSubMember::BattleMem;  // among whom they are
  int secondaryPageType = -1;                                // 0: with the first tab's own page open
  int recHeroId = -1;                                        // recommended when a hero is replaced
  std::shared_ptr<FormationData> selfFormationData{};        // Fixed, Rogue and RoguePokedx
  std::vector<FormationPokedexHeroInfo> pokedexHeroInfos{};  // Pokedex
  int heroSelectIndex = 0;
  bool IsPokedexDontHaveHero = false;
};

/*
 * Serves hero config: base rows, groups, intimacy, levels, stars, promotions and soul cards. Small
 * getters read one field of a hero's row and supply a fallback when the hero is unknown, so
 * callers need no null check for them, while getters that return a row pointer leave that check to
 * the caller. Methods that need fashions or player data are implemented in the source file.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHero.h"
#include "tables/TableHeroGroup.h"
#include "tables/TableHeroLevel.h"
#include "tables/TableHeroPromote.h"
#include "tables/TableHeroSectProp.h"
#include "tables/TableHeroSoulCard.h"
#include "tables/TableHeroStarGrowth.h"
#include "tables/TableIntimacyLevel.h"
#include "tables/TablePokedex.h"

struct PushDemandItemData {  // a hero whose fragments are short
  int itemId = 0;
  std::string itemName;
  int have = 0, need = 0;
  std::string count;  // "30/50"
  int heroId = 0;
};

// Heroes: names, icons, models, stars and qualities.
struct TableHeroBlo {
  static TableHero* GetTableHero(int heroId) { return tableHeroDao.GetById(heroId); }
  // Pass a real item id: 0 marks a hero without fragments, as GetPushDemandItems treats it, and
  // would match such a hero.
  static TableHero* GetTableHeroByfragId(int fragItemId) {
    return Find(tableHeroDao, &TableHero::fragItemId, fragItemId);
  }
  static TableHero* GetTableHeroByMedalId(int medalItemId) {
    return Find(tableHeroDao, &TableHero::medalItemId, medalItemId);
  }
  static Rows<TableHero> GetAllTableHero() { return tableHeroDao.CacheList(); }
  static Rows<TableHeroGroup> GetAllTableHeroGroup() { return tableHeroGroupDao.CacheList(); }
  static TableHeroGroup* GetTableHeroGroup(int heroGroupId) { return tableHeroGroupDao.GetById(heroGroupId); }
  static TableIntimacyLevel* GetTableIntimacyLevel(int level) {
    return Find(tableIntimacyLevelDao, &TableIntimacyLevel::Level, level);
  }
  // Does the same search as GetTableIntimacyLevel, so a change to one belongs in the other as
  // well.
  static TableIntimacyLevel* GetTableIntimacyLevelByLevel(int level) {
    return Find(tableIntimacyLevelDao, &TableIntimacyLevel::Level, level);
  }
  // Takes the level from the last row instead of comparing them, so the highest level must stay at
  // the end of the table.
  static int GetMaxIntimacyLevel() { return FieldOr(Last(tableIntimacyLevelDao), &TableIntimacyLevel::Level, 0); }
  // The first parameter is unnamed and unused: heroes share one row per level, whichever id is
  // passed.
  static TableHeroLevel* GetTableHeroLevel(int, int level) { return First(tableHeroLevelDao.GetByOneIndex(level)); }
  // Ignores its argument too, and relies on the highest level being the last row.
  static int GetTableHeroLevelMax(int) { return FieldOr(Last(tableHeroLevelDao), &TableHeroLevel::level, 0); }
  // An unknown hero gives -1, which keeps it apart from a hero whose maxStar is 0;
  // GetDefaultStarLevel falls back on 0 instead.
  static int GetMaxStarLevel(int heroId) { return FieldOr(tableHeroDao.GetById(heroId), &TableHero::maxStar, -1); }
  static int GetDefaultStarLevel(int heroId) {
    return FieldOr(tableHeroDao.GetById(heroId), &TableHero::defaultStar, 0);
  }
  // Star 0 is read as star 1, so a hero without stars gets the growth of the first; stars from 1
  // upwards are used as they are.
  static TableHeroStarGrowth* GetTableHeroStarGrowthByHeroIdAndStarNum(int heroId, int star) {
    return First(tableHeroStarGrowthDao.GetByTwoIndex(heroId, star == 0 ? 1 : star));
  }
  static TableHeroSectProp* GetTableHeroSectProp(int sectId) { return tableHeroSectPropDao.GetById(sectId); }
  static TablePokedex* GetTablePokedex(int heroId) { return tablePokedexDao.GetById(heroId); }
  static TableHeroSoulCard* GetSoulCard(int id) { return tableHeroSoulCardDao.GetById(id); }

  static std::string_view GetHeroName(int heroId) {
    return FieldOr(tableHeroDao.GetById(heroId), &TableHero::heroName, "");
  }
  static std::string GetHeroDesc(int heroId);
  // An unknown hero counts as quality 1, not 0.
  static int GetHeroQuality(int heroId) { return FieldOr(tableHeroDao.GetById(heroId), &TableHero::quality, 1); }
  static std::string_view GetHeroIcon(int heroId, int fashionId);
  static std::string_view GetHeroDefaultIcon(int heroId) {
    return FieldOr(tableHeroDao.GetById(heroId), &TableHero::heroPaint, "");
  }
  static int GetHeroModelId(int heroId, int fashionId);
  static int GetHeroDefaultModelId(int heroId) { return FieldOr(tableHeroDao.GetById(heroId), &TableHero::modelId, 0); }

  // Having at least one promotion row is enough; the player's own level plays no part here, unlike
  // in IsOpenRealUltimate.
  static bool IsOpenPromotion(int heroId) { return !tableHeroPromoteDao.GetByOneIndex(heroId).empty(); }
  static bool IsOpenRealUltimate(int heroId);  // at the promotion that the player's hero has reached
  // Covers only heroes the player has, and leaves out those with enough fragments.
  static std::vector<PushDemandItemData> GetPushDemandItems();
};

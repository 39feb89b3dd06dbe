/*
 * Wraps the auto-chess tables in static lookups that keep no state of their own. Single rows are
 * fetched by id, and the caller must check for null. Single fields go through FieldOr, which puts
 * a default in place of a missing row. Lists are either a whole cached table or the rows that
 * match a value.
 */
#pragma once
#include <map>

#include "base/Find.h"
#include "base/maths/Vectors.h"
#include "queries/ChessMapInfo.h"
#include "queries/HeroExtPackage.h"
#include "tables/ItemStrings.h"
#include "tables/TableAutoChessGrade.h"
#include "tables/TableAutoChessGroup.h"
#include "tables/TableautoChessGroupBuffDesc.h"
#include "tables/TableAutoChessHero.h"
#include "tables/TableAutoChessHeroChess.h"
#include "tables/TableAutoChessHeroRare.h"
#include "tables/TableautoChessLevel.h"
#include "tables/TableAutoChessMapShop.h"
#include "tables/TableAutoChessRound.h"
#include "tables/TableAutoChessSeasionTitle.h"
#include "tables/TableAutoChessSeriesRound.h"
#include "tables/TableAutoChessWeeklyTask.h"

// Auto-chess: pieces, groups, rounds, grades, maps and hero packages.
struct AutoChessBlo {
  static TableAutoChessWeeklyTask* GetTaskTableById(int taskId) { return tableAutoChessWeeklyTaskDao.GetById(taskId); }
  static ItemList GetTaskRewardById(int taskId) {
    // The lookup may find no task; FieldOr then hands the parser an empty value instead of reading
    // through null.
    return CommonMethod::ParseItemBase(FieldOr(GetTaskTableById(taskId), &TableAutoChessWeeklyTask::taskReward, {}));
  }
  static std::map<int, HeroExtPackage> GetAllHeroPackage();
  static int GetMapSceneClientIdByChessMapId(int mapId) {
    const int id = FieldOr(tableAutoChessMapShopDao.GetById(mapId), &TableAutoChessMapShop::sceneClientId, 0);
    // 6000 stands in both for an unknown map and for a row whose scene is 0.
    // GetMapNameByChessMapId reads the column itself and does not use this fallback, so the two
    // can speak of different scenes.
    return id ? id : 6000;
  }
  static std::string_view GetMapNameByChessMapId(int mapId);
  static std::string_view GetMapBackGroundByChessMapId(int mapId) {
    return FieldOr(tableAutoChessMapShopDao.GetById(mapId), &TableAutoChessMapShop::mainPageBgTexture, "");
  }
  static std::vector<TableAutoChessMapShop*> GetCardMapList() {  // the maps of the monthly card
    // GetAllMapInfo tests for the same 2 to set isMonthCardUse, so both must change together.
    return All(tableAutoChessMapShopDao, &TableAutoChessMapShop::type, 2);
  }
  static std::vector<ChessMapInfo> GetAllMapInfo();

  static TableAutoChessHero* GetChessHero(int heroId) { return tableAutoChessHeroDao.GetById(heroId); }
  static Rows<TableAutoChessHero> GetAllChessHeros() { return tableAutoChessHeroDao.CacheList(); }
  static double GetFieldScale(int heroId) {
    // Without a row the scale is 1, which leaves a size unchanged when multiplied.
    return FieldOr(tableAutoChessHeroDao.GetById(heroId), &TableAutoChessHero::fieldModelScale, 1);
  }
  static void GetHeroOffset(int heroId, Vec3& position, Vec3& scale, Vec3& angle);  // of the hero in the shop
  static TableAutoChessHeroChess* GetChessTable(int chessId);
  static TableAutoChessHeroChess* GetChessTable(int heroId, int star) {
    // Searches by two columns, as a hero has a row of its own for each star. The overload above
    // takes the row's id instead and logs a miss.
    return Find(tableAutoChessHeroChessDao, &TableAutoChessHeroChess::heroId, heroId, &TableAutoChessHeroChess::star,
                star);
  }
  static TableAutoChessHeroRare* GetTableRareByRare(int rare) { return tableAutoChessHeroRareDao.GetById(rare); }

  static TableAutoChessGroup* GetGroup(int acHeroGroup) { return tableAutoChessGroupDao.GetById(acHeroGroup); }
  static Rows<TableAutoChessGroup> GetAllGroups() { return tableAutoChessGroupDao.CacheList(); }
  static std::vector<int> ParseGroups(std::string_view groups);  // "3; 5"
  static Rows<TableautoChessGroupBuffDesc> GetAllGroupBuffs() { return tableautoChessGroupBuffDescDao.CacheList(); }
  static std::vector<TableautoChessGroupBuffDesc*> GetGroupBuffsByGroupId(int acHeroGroup) {
    // A group may have several buff rows, hence a list here, where GetGroup gives a single row.
    return All(tableautoChessGroupBuffDescDao, &TableautoChessGroupBuffDesc::acHeroGroup, acHeroGroup);
  }

  static TableAutoChessRound* GetTableAutoChessRound(int roundId) { return tableAutoChessRoundDao.GetById(roundId); }
  static int GetRoundBaseGold(int roundId) {
    // An unknown round gives 0, just like a round without base gold. Where the difference matters,
    // ask GetTableAutoChessRound and check for null.
    return FieldOr(tableAutoChessRoundDao.GetById(roundId), &TableAutoChessRound::baseGold, 0);
  }
  static TableAutoChessSeriesRound* GetSeriseStateTable(int seriesRound) {
    return tableAutoChessSeriesRoundDao.GetById(seriesRound);
  }
  static TableautoChessLevel* GetChessLevelTable(int level) { return tableautoChessLevelDao.GetById(level); }
  // Takes the number of rows for the highest level, which holds while levels run from 1 without
  // gaps: levels 1 to 9 give 9, but a table starting at 0 would give one too many.
  static int GetMaxChessLevel() { return static_cast<int>(tableautoChessLevelDao.CacheList().size()); }
  static TableAutoChessGrade* GetGradeById(int grade) { return tableAutoChessGradeDao.GetById(grade); }
  static Rows<TableAutoChessGrade> GetAllGrades() { return tableAutoChessGradeDao.CacheList(); }
  // Counts rows as GetMaxChessLevel does, so GetGradeById finds the top grade by this number only
  // while grades, too, run from 1 without gaps.
  static int GetMaxGradeLevel() { return static_cast<int>(tableAutoChessGradeDao.CacheList().size()); }
  static Rows<TableAutoChessSeasionTitle> GetAllSeasionTitle() { return tableAutoChessSeasionTitleDao.CacheList(); }
  static std::string GetPlayerRankTitle(int rank);
};

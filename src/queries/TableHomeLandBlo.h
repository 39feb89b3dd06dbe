/*
 * Answers questions about the home land from its many tables, so that callers need not know which
 * table or index holds what. Most lookups fetch a row by id or index; those that return a single
 * field put a fallback in place of a missing row, so their callers need no null check, while those
 * that return a row pointer do. Lookups that parse cells or need the player's own state are
 * defined in the source file and call the row lookups here.
 */
#pragma once
#include "base/Find.h"
#include "base/maths/Vectors.h"
#include "tables/TableHomeBuffIcon.h"
#include "tables/TableHomeBuildingCondition.h"
#include "tables/TableHomeBuildingLev.h"
#include "tables/TableHomeBuildingProduceFormula.h"
#include "tables/TableHomeBuildingProduceFormulaType.h"
#include "tables/TableHomeBuildingType.h"
#include "tables/TableHomeDefaultDress.h"
#include "tables/TableHomeGridArea.h"
#include "tables/TableHomeGridPlot.h"
#include "tables/TableHomeHero.h"
#include "tables/TableHomeHeroBuff.h"
#include "tables/TableHomeHeroSkill.h"
#include "tables/TableHomeLandDress.h"
#include "tables/TableHomeLandDressGrid.h"
#include "tables/TableHomeLandDressNpc.h"
#include "tables/TableHomeNewUserTask.h"
#include "tables/TableHomeTaskIcon.h"

// The home land: buildings and their levels, grids and cameras, heroes and their skills, decorations.
struct TableHomeLandBlo {
  static TableHomeBuildingType* GetHomeBuildingDetail(int buildingType) {
    return tableHomeBuildingTypeDao.GetById(buildingType);
  }
  // The name, description and icon are views that own no text, and an unknown building type gives
  // an empty one.
  static std::string_view GetHomeBuildingName(int buildingType) {
    return FieldOr(tableHomeBuildingTypeDao.GetById(buildingType), &TableHomeBuildingType::buildingName, "");
  }
  static std::string_view GetHomeBuildingDesc(int buildingType) {
    return FieldOr(tableHomeBuildingTypeDao.GetById(buildingType), &TableHomeBuildingType::buildingDesc, "");
  }
  static std::string_view GetHomeBuildingIcon(int buildingType) {
    return FieldOr(tableHomeBuildingTypeDao.GetById(buildingType), &TableHomeBuildingType::icon, "");
  }
  // Type comes first here, but GetBuildingUpgradeTime, GetBuildingHeroCount and
  // GetCreamBuidlingMaxStorage take the level first. All are plain ints, so the compiler does not
  // notice a swap.
  static TableHomeBuildingLev* GetHomeBuildingByLevel(int buildingType, int level) {
    return First(tableHomeBuildingLevDao.GetByTwoIndex(buildingType, level));
  }
  // Compares the building type over the level table, since the index used by
  // GetHomeBuildingByLevel needs a level too.
  static std::vector<TableHomeBuildingLev*> GetHomeBuildingAllLevelDatas(int buildingType) {
    return All(tableHomeBuildingLevDao, &TableHomeBuildingLev::buildingType, buildingType);
  }
  // A type without level rows has a maximum of 1, not 0.
  static int GetHomeBuildingMaxLevel(int buildingType) {
    return Largest(GetHomeBuildingAllLevelDatas(buildingType), &TableHomeBuildingLev::level, 1);
  }
  static int GetHomeBuildingMinLevel(int buildingType);
  static int GetBuildingUpgradeTime(int level, int buildingType) {
    return FieldOr(GetHomeBuildingByLevel(buildingType, level), &TableHomeBuildingLev::upgradeTime, 0);
  }
  static int ParseBuildingLevParam(std::string_view param, int position);  // "4,0,500"; 0 where there is no number
  static int GetBuildingHeroCount(int level, int buildingType);
  static int GetBuildingMaxHeroCount(int buildingType);
  static int GetCreamBuidlingMaxStorage(int level, int buildingType);
  static int GetDormitoryHeroItemUnlockLevel(int level, int slot);  // slots count from 0
  // The largest count over all lobby levels, so it is the final limit; GetConditionCount gives the
  // limit that holds now.
  static int GetMaxBuildingCount(int buildingType) {
    return Largest(tableHomeBuildingConditionDao.GetByOneIndex(buildingType), &TableHomeBuildingCondition::count, 0);
  }
  static int GetConditionCount(int buildingType);                     // at the player's lobby level
  static int GetCanBuildNextLobbyLevel(int buildingType, int count);  // which allows one more of them, or 0
  static TableHomeBuildingProduceFormula* GetHomeBuildingProduceFormula(int formulaId) {
    return tableHomeBuildingProduceFormulaDao.GetById(formulaId);
  }
  // Takes a building type, while GetHomeBuildingFormulaType takes a formula type; the two numbers
  // are not interchangeable.
  static Rows<TableHomeBuildingProduceFormula> GetHomeBuildingProduceFormulaByType(int buildingType) {
    return tableHomeBuildingProduceFormulaDao.GetByOneIndex(buildingType);
  }
  static TableHomeBuildingProduceFormulaType* GetHomeBuildingFormulaType(int formulaType) {
    return tableHomeBuildingProduceFormulaTypeDao.GetById(formulaType);
  }

  static TableHomeGridArea* GetHomeGrid(int gridId) { return tableHomeGridAreaDao.GetById(gridId); }
  static int GetHomeGridAreaNpcId(int gridId) {
    return FieldOr(tableHomeGridAreaDao.GetById(gridId), &TableHomeGridArea::npcId, 0);
  }
  static Vec3 GetBuildingGridCameraPosition(int gridId);
  static Vec3 GetBuildingGridCameraRotation(int gridId);
  // An unknown grid gets a field of view of 45, not 0, so the camera still has an angle to work
  // with. The dress grid version uses the same number.
  static float GetBuildingGridCameraFOV(int gridId) {
    return FieldOr(tableHomeGridAreaDao.GetById(gridId), &TableHomeGridArea::cameraFOV, 45);
  }
  static Vec3 GetDressGridCameraPosition(int dressGridId);
  static Vec3 GetDressGridCameraRotation(int dressGridId);
  static float GetDressGridCameraFOV(int dressGridId) {
    return FieldOr(tableHomeLandDressGridDao.GetById(dressGridId), &TableHomeLandDressGrid::cameraFOV, 45);
  }
  // One grid can have a different plot in each scene, so both ids must match; 0 means that no plot
  // is set.
  static int GetBuildingPlotId(int gridId, int sceneId) {
    return FieldOr(Find(tableHomeGridPlotDao, &TableHomeGridPlot::sceneId, sceneId, &TableHomeGridPlot::gridId, gridId),
                   &TableHomeGridPlot::buildPlotId, 0);
  }
  // Reads the same row as GetBuildingPlotId but takes the plot for a completed building.
  static int GetBuildEndPlotId(int gridId, int sceneId) {
    return FieldOr(Find(tableHomeGridPlotDao, &TableHomeGridPlot::sceneId, sceneId, &TableHomeGridPlot::gridId, gridId),
                   &TableHomeGridPlot::completePlotId, 0);
  }

  static TableHomeHero* GetHomeHeroById(int heroId) { return tableHomeHeroDao.GetById(heroId); }
  static Rows<TableHomeHero> GetAllHomeHeros() { return tableHomeHeroDao.CacheList(); }
  // A missing row and a stored value below 1 both become 100, while a stored 80 stays 80. The
  // result is therefore at least 1 and can be used as a divisor.
  static int GetHeroMaxEnergyByHeroId(int heroId) {
    const int energy = FieldOr(GetHomeHeroById(heroId), &TableHomeHero::maxEnergy, 0);
    return energy < 1 ? 100 : energy;
  }
  static TableHomeHeroSkill* GetHomeHeroSkillById(int skillId) { return tableHomeHeroSkillDao.GetById(skillId); }
  static TableHomeHeroBuff* GetHomeHeroBuffById(int buffId) { return tableHomeHeroBuffDao.GetById(buffId); }
  // Lists every skill in the hero's cell that has a row, without asking whether the player has the
  // hero.
  static std::vector<TableHomeHeroSkill*> GetHomeHeroSkills(int heroId);
  static std::vector<TableHomeHeroSkill*> GetHomeHeroActivatedSkill(
      int heroId);  // whose level or star the player's hero has
  // The counterpart of the activated list, made by the same filter with the test reversed, so no
  // entry of the cell lands in both.
  static std::vector<TableHomeHeroSkill*> GetHomeHeroInactiveSkill(int heroId);
  static void GetSkillBuffIds(int skillId, std::vector<int>& buffIds);  // adds to what the list holds
  static TableHomeBuffIcon* GetHomeBuffIconByBuffId(int buffId) { return tableHomeBuffIconDao.GetById(buffId); }

  // Takes the id of a decoration, while GetDressGridInfo takes the id of the place it stands in.
  static TableHomeLandDress* GetDressInfo(int dressId) { return tableHomeLandDressDao.GetById(dressId); }
  static TableHomeLandDressGrid* GetDressGridInfo(int dressGridId) {
    return tableHomeLandDressGridDao.GetById(dressGridId);
  }
  // The scene's rows come from the index, then the place is matched among them; 0 means the place
  // has no default decoration.
  static int GetDefaultDressId(int dressGridId, int sceneId) {
    return FieldOr(
        Find(tableHomeDefaultDressDao.GetByOneIndex(sceneId), &TableHomeDefaultDress::dressGridId, dressGridId),
        &TableHomeDefaultDress::defaultId, 0);
  }
  static Rows<TableHomeLandDressNpc> GetHomeDressNpcs() { return tableHomeLandDressNpcDao.CacheList(); }
  // Several rows can share one decoration, hence a list, which is empty if none belongs to it.
  static std::vector<TableHomeLandDressNpc*> GetHomeDressNpcByDressId(int dressId) {
    return All(tableHomeLandDressNpcDao, &TableHomeLandDressNpc::dressId, dressId);
  }
  static TableHomeNewUserTask* GetHomeNewUserTask(int taskId) { return tableHomeNewUserTaskDao.GetById(taskId); }
  static TableHomeTaskIcon* GetTaskIcon(int taskId) { return tableHomeTaskIconDao.GetById(taskId); }
  // The cost stays in the table's text form for the caller to parse; it is empty while no cost row
  // applies yet.
  static std::string_view GetHomeLandPlunderCost(int refreshCount);
};

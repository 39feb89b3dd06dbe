/*
 * Selects the actions of a model for the different places that show them. The filtered lists start
 * from the model's rows and keep those whose flag column for the place is 1; the emoji and scene
 * lists go through Fitting, which also matches the riding state. Special actions come from a
 * second table, either by model and area or by row id.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHeroSceneAction.h"
#include "tables/TableHeroSpecialSceneAction.h"

// What models can show: emotes and poses.
struct TableHeroSceneActionBlo {
  static TableHeroSceneAction* GetActionById(int id) { return tableHeroSceneActionDao.GetById(id); }
  static Rows<TableHeroSceneAction> GetAllActions(int modelId) {
    return tableHeroSceneActionDao.GetByOneIndex(modelId);
  }

  // While riding only the actions made for it, else only the others.
  static std::vector<TableHeroSceneAction*> GetEmojiActions(int modelId, bool isRiding) {
    return Fitting(modelId, &TableHeroSceneAction::showInEmoji, isRiding);
  }
  static std::vector<TableHeroSceneAction*> GetSceneActions(int modelId, bool isRiding) {
    return Fitting(modelId, &TableHeroSceneAction::showInScene, isRiding);
  }
  // This list and the three after it ignore showInRide, so riding and other actions can appear
  // side by side.
  static std::vector<TableHeroSceneAction*> GetFormationActions(int modelId) {
    return All(GetAllActions(modelId), &TableHeroSceneAction::showInFormation, 1);
  }
  static std::vector<TableHeroSceneAction*> GetPersonalityModelFormationActions(int modelId) {
    return All(GetAllActions(modelId), &TableHeroSceneAction::showPersonalityModel, 1);
  }
  static std::vector<TableHeroSceneAction*> GetEquipLuckDrawActions(int modelId) {
    return All(GetAllActions(modelId), &TableHeroSceneAction::showInEquipLuckDraw, 1);
  }
  static std::vector<TableHeroSceneAction*> GetFashionActions(int modelId) {
    return All(GetAllActions(modelId), &TableHeroSceneAction::showInFashion, 1);
  }

  // Narrows to the model's rows first, then matches the area; null if the model has no action for
  // that area.
  static TableHeroSpecialSceneAction* GetSpecialSceneAction(int modelId, int specialAreaType) {
    return Find(tableHeroSpecialSceneActionDao.GetByOneIndex(modelId), &TableHeroSpecialSceneAction::specialAreaType,
                specialAreaType);
  }
  // The single argument is the id of the row, not a model id as in the two-argument overload.
  static TableHeroSpecialSceneAction* GetSpecialSceneAction(int id) {
    return tableHeroSpecialSceneActionDao.GetById(id);
  }

 private:
  // The member pointer names the flag column to test, so one filter serves several places.
  static std::vector<TableHeroSceneAction*> Fitting(int modelId, int TableHeroSceneAction::* shown, bool isRiding) {
    return All(GetAllActions(modelId), [&](const TableHeroSceneAction& action) {
      // Comparing the two booleans makes the riding state match both ways: showInRide 1 passes
      // only with isRiding true, and 0 or any other number passes only with isRiding false.
      return action.*shown == 1 && (action.showInRide == 1) == isRiding;
    });
  }
};

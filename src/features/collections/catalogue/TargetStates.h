#pragma once
#include "features/collections/catalogue/ContentType.h"
#include "protocol/collection.h"

struct TableQXDex;

// Whether the player may activate what a row of the catalogue asks for.
struct TargetStates {
  const msg::SCGetAllUnitAchievementInfos& records;

  ActiveStateType GetItemState(const TableQXDex& row) const;
  ActiveStateType GetCharacterTargetState(const TableQXDex& row) const;
  bool GetEquipmentAlienation(const TableQXDex& row) const;
  bool IsCollected(const TableQXDex& row, int equipId) const;  // a piece of a suit
  bool IsListed(const TableQXDex& row) const;                  // a ship
  const msg::AllTabActiveInfo* Summary(const TableQXDex& row) const;

  // A group is ready once each of its heroes is.
  static ActiveStateType GetCharacterGroupTargetState(const TableQXDex& row, bool got);
  static int IdOf(const TableQXDex& row);  // of the first thing that it names
};

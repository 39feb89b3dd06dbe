/*
 * Keeps the chests of a level and finds one by its table id. Init takes a BoxParam; afterwards the
 * chest carries its CopyBoxData, whose boxId answers TableId, and FindBox searches by that id.
 */
#pragma once
#include "scene/objects/CharacterObj.h"
#include "scene/objects/GameObjManager.h"

struct BoxData;
struct TableRaidRunMapBox;

enum class BoxState { Open, Close };

struct CopyBoxData {
  CopyBoxData() = default;
  explicit CopyBoxData(const BoxData& record);
  // Chest data comes from a level record or from a table row; without either it starts closed,
  // with id 0.
  explicit CopyBoxData(const TableRaidRunMapBox& row);

  BoxState curBoxState = BoxState::Close;
  std::string boxRes, openEffectRes;
  Vec3 boxDirection, boxPosition;
  int boxId = 0, boxModelResId = 0;
};

struct BoxParam : GameObjParamOf<SceneObjectType::CopyBox> {
  BoxState boxState = BoxState::Close;
  std::string boxRes;
  CopyBoxData boxData;
};

// A treasure chest of a level.
class CopyBox : public CharacterObj {
 public:
  using Param = BoxParam;
  void Init(const BoxParam& param);
  int TableId() const override { return boxData.boxId; }

  CopyBoxData boxData;

  CopyBox& figure() { return *this; }
  void PlayOpenBox(std::string_view animation) { ChangeIdleStateAnimator(animation); }
  void Open();
};

class GameBoxManager : public GameObjManagerOf<GameBoxManager, CopyBox> {
 public:
  CopyBox* FindBox(int boxId) const { return FirstByTableId(boxId); }
};

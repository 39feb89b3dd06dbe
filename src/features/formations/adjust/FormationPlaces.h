#pragma once
#include "data/formations/FormationData.h"
#include "features/formations/adjust/FormationAdjustCell.h"
#include "features/formations/models/JumpFunc.h"

// The heroes of a formation on their places. A hero who is dragged onto another place changes with whoever stands
// there; the formation is changed in place, and its page told of it.
class FormationPlaces : public Component {
 public:
  Callback<void(int pos)> onFormationItemClick;
  Callback<void(std::shared_ptr<FormationData>)> onFormationUpdate;

  void Initialize();
  void UnInitialize();
  virtual void RefreshFormationData() = 0;
  FormationAdjustCell* GetCellByPos(int pos) const;
  bool IsCanOperateFormation() const { return isCanOperateFormation; }  // whether heroes can be chosen
  bool IsJumping() const { return isJumping; }

  // For the cells.
  virtual void OnFormationItemClick(int pos) { onFormationItemClick(pos); }
  void BeginDrag(FormationAdjustCell& cell);
  void Drag(FormationAdjustCell& cell, const PointerEvent& event);
  void EndDrag(FormationAdjustCell& cell, const PointerEvent& event);

  void OnFrame() override;
  void OnDisable() override { isJumping = false; }

  UiList<FormationAdjustCell> cells;

 protected:
  explicit FormationPlaces(int count) : cells(this, "cells", count) {}
  virtual int PositionOf(int cellIndex) const { return cellIndex; }
  virtual bool IsCanMove() const = 0;
  virtual void ExchangeInFormation(int from, int to) = 0;
  bool IsDragging() const { return dragged != nullptr; }

  std::shared_ptr<FormationData> curFormation;
  bool isCanOperateFormation = false;

 private:
  FormationAdjustCell* CellUnder(const PointerEvent& event) const;
  void MarkTarget(FormationAdjustCell* cell);
  void DrawLine(const PointerEvent& event);
  void Exchange(FormationAdjustCell& from, FormationAdjustCell& to);
  Routine EndJump(float seconds);

  Ui<Plate> lineItem{this, "lineItem"};  // from the hero to the pointer
  LoadEventManager loads;
  std::optional<JumpFunc> jumpA, jumpB;
  Handle<FormationAdjustCell> dragged, target;
  bool isJumping = false;
};

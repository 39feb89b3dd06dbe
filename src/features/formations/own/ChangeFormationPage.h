#pragma once
#include "features/formations/own/FormationSelfOperatePage.h"

enum class FormationDataType { SELF, LADDER, BF, TEAM, OTHER };

struct ChangeFormationPageParam {
  FormationDataType type{};
  std::shared_ptr<FormationData> data{};  // for BF, TEAM and OTHER
};

// Where the player leafs through formations and layouts, and puts them into use; heroes stay where they are. It also
// chooses the layout of a formation that is not one of the player's five.
class ChangeFormationPage : public FormationSelfOperatePage {
 public:
  using Parameter = ChangeFormationPageParam;
  void DoOpen() override;
  void OnDisable() override;

 protected:
  Formation FormationToShow() override;
  void ShowFirstTab() override;
  void ShowPlaces() override;
  void UpdateBottomInfo() override;
  void OnArrayCellClick(int arrayId) override;
  void SwitchLeftTab() override;
  void ShowOwn(int formationIndex) override;
  void KeepPlace() override {}  // its parameters are others
  void OnFormationUnlockButtonClick() override;

 private:
  bool IsOwn() const { return formationType == FormationDataType::SELF || formationType == FormationDataType::LADDER; }

  Ui<Node> leftPanelRoot{this, "leftPanelRoot"};
  FormationDataType formationType{};
};

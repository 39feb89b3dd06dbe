#pragma once
#include "features/collections/catalogue/QXDexActivation.h"
#include "features/collections/catalogue/QXDexPictures.h"
#include "ui/icons/CommonIcon.h"

// Heroes and ships of one story.
struct PlotData {
  int id = 0;
  ActiveStateType state = ActiveStateType::UNABLE_TO_ACTIVATE;
  std::string title = {}, condition = {}, prop = {};
  std::string rewardItem = {};  // type, id and count
  std::vector<int> heroIds = {}, shipIds = {};
  std::vector<bool> heroStates = {}, shipStates = {};  // whom of them the player has
};

// The card of a story. A press tells who belongs to it.
class QXDexPlotItem : public QXDexActivation {
 public:
  void Refresh(const PlotData& plot);
  void GetReward();  // it has been activated

 private:
  void FoldOut() { m_SubDescription->SetActive(!m_SubDescription->Active()); }
  void SetIcon(std::string_view reward);
  void ShowState(ActiveStateType state);

  Ui<Text> m_Title{this, "m_Title"}, m_ConditionText{this, "m_ConditionText"};
  Ui<Text> m_ActiveValueProp{this, "m_ActiveValueProp"}, tipsText{this, "tipsText"};
  Ui<Node> m_SubDescription{this, "m_SubDescription"};
  Cell<QXDexGenericTextureKit> m_RoleItems{this, "m_RoleItems"}, m_ShipItems{this, "m_ShipItems"};
  Ui<CommonIcon> m_Icon{this, "m_Icon"};
  Ui<Button> card{this, "card", &QXDexPlotItem::FoldOut};
};

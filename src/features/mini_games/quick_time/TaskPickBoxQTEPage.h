#pragma once
#include "features/mini_games/BoxQTEParams.h"
#include "features/mini_games/quick_time/AbstractQteUI.h"
#include "features/mini_games/quick_time/QTECheckComponent.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/UGUIToggle.h"

namespace msg {
struct SCSceneGameGather;
}

// Gathers something of the scene by skill: a chest with its key, or a fish with a rod. The server hears the hits.
class TaskPickBoxQTEPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:toggle";  // the game begins anew
  using Parameter = BoxQTEParams;
  static BoxQTEParams Sample();
  void DoOpen() override;

 private:
  enum class GatherMiniType { Box, Fish };

  void OnReady();
  void OnToggle(UGUIToggle&, bool value) { isAuto = value; }
  void OpenBox();
  Routine CountToStart();
  void OpenQteDecided();
  void OneDecidedStart();
  void OnDecidedCallback(bool result, std::string_view items);
  void OnQTEEnd(int decideCount, std::string_view items);
  void OnGathered(const msg::SCSceneGameGather&);
  void ClickWEnhao();

  Ui<Node> btnRoot{this, "btnRoot"};
  Ui<Button> startBtn{this, "startBtn", &TaskPickBoxQTEPage::OpenBox};
  Ui<Text> btnText{this, "btnText"};
  Ui<UGUIToggle> toggle{this, "toggle", &TaskPickBoxQTEPage::OnToggle};
  Ui<Node> overRoot{this, "overRoot"};
  Ui<Button> leaveBtn{this, "leaveBtn", &TaskPickBoxQTEPage::Close};
  Ui<Button> helpBtn{this, "helpBtn", &TaskPickBoxQTEPage::ClickWEnhao};
  Ui<QTECheckComponent> qteCheck{this, "qteCheck"};
  Ui<QTEUIBox> boxUI{this, "boxUI"};
  Ui<QTEUIFish> fishUI{this, "fishUI"};

  AbstractQteUI* qteUI = nullptr;  // one of these two
  GatherMiniType gametype = GatherMiniType::Box;
  const TableSceneResource* sceneData = nullptr;
  int64_t guid = 0;
  bool isAuto = false;
  int decidedCount = 0;
  ItemList list;  // what has been won
};

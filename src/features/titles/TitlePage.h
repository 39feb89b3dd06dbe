#pragma once
#include "common/PageScene.h"
#include "engine/lists/InfiniteList.h"
#include "protocol/titles.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

class TitleDetailRightPart;

// The player's titles, over a small stage on which the captain wears one of them. A press on a title that the player
// has wears it, and another press hides it.
class TitlePage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnFrame() override;

 private:
  void OnStageReady();
  void PutOnStage(Node& part, const char* anchor);
  void LoadModel();
  void CalculateTitleUIPosition();

  void OnGetTitleInfo(const msg::SCTitleInfo& info);
  void OnSwitchTitle(const msg::SCSwitchTitle& reply);
  void OnGetTitleStateChangeInfo(const msg::SCChangeTitleState& reply);
  void OnClickTitle(int titleId);
  void WearOrHide(int titleId, bool again);
  void Select(int titleId);
  void Refresh();

  Ui<Node> root{this, "root"};
  Ui<InfiniteList> titleList{this, "titleList"};
  Ui<TitleDetailRightPart> detailPart{this, "detailPart"};
  Ui<Rect> wornTitle{this, "wornTitle"};  // floats above the captain
  Ui<GroupSpriteKit> m_spriteKit{this, "m_spriteKit"};
  Ui<Text> wornName{this, "wornName"};
  Ui<Camera> titleCamera{this, "titleCamera"};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Setting<std::string> ModelLayer{this, "ModelLayer", "SceneActor"};

  std::vector<msg::Ref<msg::TitleDetail>> titles;
  int CurrentTitleId = 0, selectedId = 0;
  bool isShow = false;
  float titleHeight = 0;
  PageScene stage{"maps/01chengzhen/titles/800_chenghao_001"};
};

#include "features/titles/TitlePage.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "features/titles/InfinityTitleItem.h"
#include "features/titles/TableTitleUIOffsetBlo.h"
#include "features/titles/TitleDetailRightPart.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableTitleBlo.h"
#include "ui/effects/FightPowerEffectManager.h"

static PageClass<TitlePage> titlePageEntry{"TitlePage"};

void TitlePage::DoOpen() {
  QXPage::DoOpen();
  root->SetActive(false);
  titles.clear();
  FightPowerEffectManager::Instance().SetEnablePlay(false);
  stage.Enter(*this, {this, &TitlePage::OnStageReady});
}

void TitlePage::OnStageReady() {
  root->SetActive(true);
  On(&TitlePage::OnGetTitleInfo);
  On(&TitlePage::OnSwitchTitle);
  On(&TitlePage::OnGetTitleStateChangeInfo);
  Ask(msg::CSTitleInfo{});
  PutOnStage(titleCamera->node, "Models/CameraAnchor");
  LoadModel();
}

void TitlePage::PutOnStage(Node& part, const char* anchor) {
  Node* place = stage.Part(anchor);
  if (!place) return;
  part.SetParent(place, Keep::Local);
  part.SetLocalPosition({});
  part.SetLocalRotation({});
  part.SetLocalScale(Vec3::one);
  part.SetActive(true);
}

void TitlePage::LoadModel() {
  const auto captain = Me().role->GetCaptainHero();
  const int modelId = captain ? captain->GetModelId() : 0;
  titleHeight = TableTitleUIOffsetBlo::GetTitleOffsetY(modelId);
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!row) return;
  uiModelKit->SetModelScale(TableTitleUIOffsetBlo::GetTitleScale(modelId));
  uiModelKit->SetModel(row->ModelRes, "_town", *ModelLayer);
  PutOnStage(*uiModelKit->modelTrans, "Models/SceneAnchor");
}

void TitlePage::OnFrame() {
  if (!titles.empty()) CalculateTitleUIPosition();
}

void TitlePage::CalculateTitleUIPosition() {
  const Node* anchor = stage.Part("Models/SceneAnchor");
  if (!anchor) return;
  const float across = titleCamera->WorldToViewport(anchor->Position()).x - 0.5f;
  wornTitle->SetAnchored({across * node.rect->Size().x, titleHeight});
}

void TitlePage::OnGetTitleInfo(const msg::SCTitleInfo& info) {
  CurrentTitleId = info.curTitleId;
  isShow = info.isShow == 1;
  titles = info.titles;
  Select(titles.empty() ? 0 : titles.front()->titleId);
}

void TitlePage::OnSwitchTitle(const msg::SCSwitchTitle& reply) {
  CurrentTitleId = reply.selectTitleId;
  isShow = true;
  Refresh();
}

void TitlePage::OnGetTitleStateChangeInfo(const msg::SCChangeTitleState& reply) {
  isShow = reply.isShow == 1;
  Refresh();
}

void TitlePage::OnClickTitle(int titleId) {
  const bool again = titleId == selectedId;
  Select(titleId);
  const auto title = Find(titles, &msg::TitleDetail::titleId, titleId);
  if (title && title->isOwn == 1) WearOrHide(titleId, again);
}

void TitlePage::WearOrHide(int titleId, bool again) {
  if (titleId != CurrentTitleId) return Tell(msg::CSSwitchTitle{.selectTitleId = titleId});
  if (!isShow) return Tell(msg::CSChangeTitleState{.isShow = 1});
  if (again) Ask(msg::CSChangeTitleState{.isShow = 0});
}

void TitlePage::Select(int titleId) {
  selectedId = titleId;
  Me().playerTitleData.DisableTitleRedPoint(titleId);
  Refresh();
}

void TitlePage::Refresh() {
  titleList.Show(titles, [this](InfinityTitleItem& item, const auto& title) {
    item.onClick = {this, &TitlePage::OnClickTitle};
    item.Show(*title, title->titleId == selectedId, isShow && title->titleId == CurrentTitleId);
  });
  detailPart->Refresh(selectedId, Find(titles, &msg::TitleDetail::titleId, selectedId));

  const auto* worn = TableTitleBlo::GetTitleItem(CurrentTitleId);
  wornTitle.SetActive(isShow && worn);
  if (!worn) return;
  m_spriteKit = worn->icon;
  wornName = std::string(worn->titleName);
}

void TitlePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  titles.clear();
  uiModelKit->UnloadModel();
  uiModelKit->modelTrans->SetParent(&uiModelKit->node, Keep::Local);
  titleCamera->node.SetParent(&node, Keep::Local);
  titleCamera->node.SetActive(false);
  stage.Leave();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
}

/*
 * Ends the display of a war-chess battle. Outside single PK, Enter reports the end at once; in
 * single PK it shows the cloud mask, and Update reports the end and removes the mask when the
 * delay has run out. Leave puts camera and battle type back, for single PK only.
 */
#include "battle/states/ResultStateWarChess.h"

#include "battle/flow/BattleViewCtrlWarChess.h"
#include "battle/states/ResLoadStateWarChess.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "render/cameras/CameraTools.h"
#include "startup/loading/LoadingPanel.h"

BattleViewCtrlWarChess& ResultStateWarChess::Board() const { return Controller<BattleViewCtrlWarChess>(); }

void ResultStateWarChess::Enter() {
  constexpr float LOADINGDELAY = 0.6f;
  if (!Board().warChessModel.IsSinglePK()) {
    viewCtrl.None();
    return Board().SendBattleDisplayEnd(false);
  }
  m_DelayTime = LOADINGDELAY;
  if (auto* loading = LoadingPanel::Instance()) loading->ShowCloudMaskImmediately();
}

void ResultStateWarChess::Update() {
  m_DelayTime -= TheClock().delta;
  // With frames of 0.25 s, 0.6 falls to 0.35, 0.1 and -0.15, so the third frame ends the wait.
  if (m_DelayTime >= 0) return;
  viewCtrl.None();
  if (auto* loading = LoadingPanel::Instance()) loading->HiedCloudMaskImmediately();
  Board().SendBattleDisplayEnd(true);
}

void ResultStateWarChess::Leave() {
  if (!Board().warChessModel.IsSinglePK()) return;
  CameraTools::Instance().SwitchWarChessCamera();
  WarChessCameraInput::Instance().ResetToMarkedTransform();
  ResLoadStateWarChess::FilmBoard();
  Board().warChessModel.battleType = WarChessModel::WCBattleType::Normal;
}

/*
 * Rejoins a fight on a board that already stands, so Enter loads no ground: it refreshes the view
 * from the stored room, sets up the camera and goes straight to LoadAndAsk. GoOn takes the
 * server's newer room first, because the board, the panel and the heroes' event build on it.
 */
#include "battle/reconnect/ReconnectStateWarChess.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/states/ResLoadStateWarChess.h"
#include "data/player/Me.h"
#include "data/player/StaticData.h"
#include "render/cameras/CameraTools.h"

void ReconnectStateWarChess::Enter() {
  viewCtrl.DropActions();
  viewCtrl.Refresh(Root().fight.reconnectSourceData);
  ResLoadStateWarChess::FilmBoard();
  if (BattleCameraBase* camera = BattleViewManager::battleCamera()) camera->Init(&viewCtrl.manager.node);
  loading = viewCtrl.manager.Run(LoadAndAsk());
}

void ReconnectStateWarChess::GoOn(const msg::Ref<msg::FightRoom>& room) {
  TakeRoom(room);
  ResLoadStateWarChess::Rest(viewCtrl);
  viewCtrl.Panel()->Init();
  ResLoadStateWarChess::SendHeroInsLoadedEvent(viewCtrl);
  viewCtrl.None();
}

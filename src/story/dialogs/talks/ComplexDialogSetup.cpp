/*
 * Puts one cell of a talk on screen and clears the scene again when the talk is left.
 * SetupCurrentDialogCell stops what still runs and starts SetupCell, which sets scene, words and
 * answers, waits for actors and effects, signals the opening, and then starts voice, animations
 * and the rest before taps count. FreeTapsAfter waits behind it and lifts the mask however it
 * ended. LeaveScene takes back camera, light, hidden characters and music.
 */
#include "base/Clock.h"
#include "framework/audio/CommonAudioManager.h"
#include "queries/TableDialogBlo.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "story/cutscene/PlotAudioHelper.h"
#include "story/dialogs/DialogUtils.h"
#include "story/dialogs/talks/ComplexDialog.h"
#include "tables/TableConfig.h"

void ComplexDialog::SetupCurrentDialogCell() {
  // Stopping has to come first; after the two Run calls it would end the new routines as well.
  StopAll();
  Run(FreeTapsAfter(Run(SetupCell(currentCell))));
}

// Also where something in the cell has failed: the player can always go on.
Routine ComplexDialog::FreeTapsAfter(Running setup) {
  co_await setup;
  // While an action is pending the mask stays, because the talk goes on only when that has
  // finished.
  if (!pendingAction) view->SetFgMaskActive(false);
}

void ComplexDialog::StopVoice() {
  if (const auto speaking = std::exchange(voice, nullptr)) speaking->Stop();
}

void ComplexDialog::SetCameraAndLight(const ComplexDialogCellData& cell) {
  // A talk of a single cell without camera moves keeps the scene's own camera and light. Only
  // nextDialogId is looked at here, not the answers.
  const bool isSingle = cell.isFirst && !TableDialogBlo::GetTableDialogById(cell.nextDialogId);
  if (cell.cameraArgs.empty() && isSingle) return DialogUtils::RestoreSceneLightProperties();
  // The flag makes the switch happen once for the whole talk, and tells LeaveScene whether there
  // is one to undo.
  if (!std::exchange(usesDialogCamera, true)) DialogUtils::SwitchDialogCamera();
  DialogUtils::SetupSceneLight(node.Forward(), Color::white, 1);
}

void ComplexDialog::SetScene(const ComplexDialogCellData& cell) {
  SetCameraAndLight(cell);
  DialogUtils::SetUIVisibility(!cell.hideUI);
  auto& players = GamePlayerManager::Instance();
  // The new hold is complete before the assignment gives up the one of the previous cell.
  unseen = Together({cell.hidePlayer ? players.HidePlayer() : nullptr, cell.hideOtherPlayer ? players.Hide() : nullptr,
                     cell.hideNpc ? GameNpcManager::Instance().Hide() : nullptr});
  // Also without moves of its own, or those of the cell before would begin again.
  cameraController.SetCamera(usesDialogCamera ? DialogUtils::GetDialogCamera() : nullptr);
  cameraController.ExecuteCameraAnimation(cell.cameraArgs);
  cameraController.Update(0);
}

Routine ComplexDialog::ShowEffects(Cell cell) {
  effects.Play(cell->effectArgs, *view->actorRoot);
  co_await Until([this] { return effects.AreShown(); });
}

Routine ComplexDialog::SetupCell(Cell cell) {
  StopVoice();
  AbortPendingAction();
  isOpenSignalled = isCloseSignalled = skipsOnceOpen = false;
  // Without a cell the previous voice and action are still ended, and nothing else is touched.
  if (!cell) co_return;
  if (!cell->audio.empty()) PlotAudioHelper::PreloadPlotAudio(cell->audio);
  SetScene(*cell);
  view->SetFgMaskActive(true);
  view->ShowWords(*cell);
  view->ShowOptions(*cell, {this, &ComplexDialog::HandleChoiceItemClick});
  view->SetSkipButtonActive(cell->optionDatas.empty() && !cell->disableSkip);
  view->SetContinueButtonActive(false);
  // Ageing goes before the new effects are added, or one that lasts a single cell would be cleared
  // in the cell that began it.
  effects.Age();
  const Running actors = Run(view->actorRoot->Show(cell)), shownEffects = Run(ShowEffects(cell));
  co_await Until([&] { return actors.Done() && shownEffects.Done(); });

  OnDialogCellOpen();
  if (currentCell != cell) co_return;  // its event has led elsewhere
  // A skip wished for during the opening is carried out only now, after the open event, and before
  // music or voice of this cell begin.
  if (skipsOnceOpen) co_return HandleSkipButtonClick();
  if (!cell->bgm.empty()) PlotAudioHelper::ChangePlotBgm(cell->bgm);
  if (!cell->audio.empty()) voice = PlotAudioHelper::PlayPlotAudio(cell->audio);
  actorController.SetActors(view->actorRoot->Actors());
  actorController.ExecuteActorAnimation(cell->actorArgs, cell->content);
  co_await Run(view->ShowBackground(cell->bg));

  const float usual = TableConfig::DialogClickIntervalDefault;
  // An interval of 0 or less means the usual one, and neither may exceed the maximum. The clock
  // starts after the background is there, and runs on unscaled time, so a slowed game does not
  // lengthen the rest.
  const float rest =
      std::min(cell->clickInterval > 0 ? cell->clickInterval : usual, TableConfig::DialogClickIntervalMax);
  const double start = TheClock().unscaledTime;
  // The rest and the animations end independently: taps may be freed while camera or actors still
  // move, and the loop goes on until all three are over.
  for (bool isResting = true; isResting || !cameraController.IsDone() || !actorController.IsDone();) {
    const float time = static_cast<float>(TheClock().unscaledTime - start);
    if (!cameraController.IsDone()) cameraController.Update(time);
    if (!actorController.IsDone()) actorController.Update(time);
    if (isResting && time > rest) {
      isResting = false;
      view->SetFgMaskActive(false);
      view->SetContinueButtonActive(true);
    }
    co_await NextFrame();
  }
}

void ComplexDialog::LeaveScene() {
  StopAll();
  // The flag lets the scene be restored once, however often a close and a forced close come
  // together.
  if (!std::exchange(changesScene, false)) return;
  effects.Clear();
  StopVoice();
  DialogUtils::RestoreSceneLightProperties();
  if (std::exchange(usesDialogCamera, false)) DialogUtils::CameraSwitchBack();
  Guarded(node.Name(), [] { DialogUtils::SetUIVisibility(true); });  // others hear it
  unseen = {};
  CommonAudioManager::Instance().RestoreBgm();
  view->UnloadBackground();
}
